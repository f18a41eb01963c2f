// What a tick changes. Each gives a copy, so that a sheet which is cancelled leaves no trace.

import { referencesOf } from '@/core-services/requests/json_api'
import type { Household } from '../directory_records'
import type { HouseholdPeopleData, OptInFieldItem, OptInPersonData } from '../opt_in_records'

export const isContactField = ({ fieldType }: OptInFieldItem) => fieldType === 'email' || fieldType === 'phone_number'

/** Who is taken out shares no details any more. The choice of contact items stays. */
export const withListing = (person: OptInPersonData, includePerson: boolean): OptInPersonData => ({
  ...person,
  includePerson,
  items: person.items.map((item) => (includePerson || isContactField(item) ? item : { ...item, value: false })),
})

export const withItem = (person: OptInPersonData, changed: OptInFieldItem, value: boolean): OptInPersonData => ({
  ...person,
  items: person.items.map((item) => (item === changed ? { ...item, value } : item)),
})

export const withMember =
  (member: OptInPersonData) =>
  (people: HouseholdPeopleData): HouseholdPeopleData => ({ ...people, [member.personId]: member })

export function membersOf(household: Household, people: HouseholdPeopleData): HouseholdPeopleData {
  const ids = referencesOf(household, 'people').map(({ id }) => id)
  return Object.fromEntries(Object.entries(people).filter(([id]) => ids.includes(id)))
}
