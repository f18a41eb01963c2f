// Who is checked in, and by whom. No screen calls it.
import type { Resource } from '@/core-services/requests/json_api'
import { pathSegment } from '@/core-services/requests/path_segment'
import { PersonStore } from '@/core-services/session/person_store'
import type { HouseholdData } from '@/features/profile'
import { sortCheckinsHouseholdMembers } from '@/ui-foundation/household_member_sorting'
import { CheckInsStore as store } from '../check_ins_store'
import { versioned } from '../versioned_requests'
import { linkOf, sortByName } from './records'

export const noCheckinPersonId = '0'

const nobody = { id: noCheckinPersonId, attributes: { name: 'None' } }

export const checkingInPerson = () => store.checkInByChoices.find(({ id }) => id === store.checkingInByPersonId)

export async function fetchAllTrustedPeople(personId: string): Promise<void> {
  const address = `${linkOf(store.checkInsOrg, 'people')}/${pathSegment(personId)}/responsible_people`
  const people = await versioned.getAll(address)
  const me = people.find(({ id }) => id === personId)
  if (!me) return store.set({ responsiblePeople: people })
  const responsiblePeople = [me, ...people.filter((person) => person !== me).sort(sortByName)]
  store.set({ responsiblePeople, checkInByChoices: [nobody, ...responsiblePeople] })
}

function entryOf(person: Resource) {
  const { child, name, birthdate, status } = person.attributes
  return { id: person.id, person, attributes: { child, person_name: name, birthday: birthdate, status } }
}

export function makeHouseholdPeopleList({
  households,
  membersByHousehold,
}: Pick<HouseholdData, 'households' | 'membersByHousehold'>): void {
  const relatives = households.length > 0 ? Object.values(membersByHousehold).flat() : []
  const ids = [PersonStore.person?.id, ...relatives.map(({ id }) => id)]
  const members = store.selectedEventPeople.filter(({ id }) => ids.includes(id)).map(entryOf)
  store.set({ householdPeopleList: sortCheckinsHouseholdMembers({ members }) })
}
