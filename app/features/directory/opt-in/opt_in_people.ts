import { standInFor } from '@/core-services/query-cache/reads'
import type { Document } from '@/core-services/requests/json_api'
import { PersonStore } from '@/core-services/session/person_store'
import { DirectoryHelper } from '../directory_helper'
import { type DirectoryField, type Household, hasJoined, type Person } from '../directory_records'
import {
  type HouseholdPeopleData,
  makeHouseholdPeopleData,
  makePersonData,
  type OptInFieldItem,
  type OptInPersonData,
} from '../opt_in_records'

/** Whose listing somebody can change. */
export interface OptInPeople {
  me: OptInPersonData
  others: HouseholdPeopleData
}

/** What the sheet "My Directory Profile" begins with. */
export interface OptInSource extends OptInPeople {
  households: Household[]
  directoryFields: DirectoryField[]
  hasJoined: boolean
}

type MyHouseholds = Document<Household[]>

const noHouseholds: MyHouseholds = { data: [] }

const peopleIn = (me: Document<Person>, households: MyHouseholds, fields: DirectoryField[]): OptInPeople => ({
  me: makePersonData(me.data, me.included ?? [], fields),
  others: makeHouseholdPeopleData(me.data, households.included ?? [], fields),
})

const fetchMyHouseholds = () => DirectoryHelper.fetchMyHouseholds(PersonStore.personId ?? '')

export async function loadOptInSource(): Promise<OptInSource> {
  const [me, directoryFields, answer] = await Promise.all([
    DirectoryHelper.fetchMyPerson(),
    DirectoryHelper.fetchDirectoryFields(),
    // Who may not read them can still change their own.
    fetchMyHouseholds().catch((failure) => standInFor(failure, { refused: noHouseholds })),
  ])
  // Children decide for nobody else.
  const households = me.data.attributes.child ? noHouseholds : answer
  return {
    ...peopleIn(me, households, directoryFields),
    households: households.data,
    directoryFields,
    hasJoined: hasJoined(me.data),
  }
}

/** The same people as they are now. */
async function readAgain({ others, directoryFields }: OptInSource): Promise<OptInPeople> {
  const isAlone = Object.keys(others).length === 0
  const [me, households] = await Promise.all([
    DirectoryHelper.fetchMyPerson(),
    isAlone ? noHouseholds : fetchMyHouseholds(),
  ])
  return peopleIn(me, households, directoryFields)
}

const keyOf = ({ fieldType, itemId }: OptInFieldItem) => `${fieldType} ${itemId}`

/** What the sheet has changed about a person, and for the rest what they share now: it may have been hidden since. */
export function withChanges(now: OptInPersonData, before: OptInPersonData, edited: OptInPersonData): OptInPersonData {
  const latest = <Name extends keyof OptInPersonData>(name: Name) =>
    edited[name] === before[name] ? now[name] : edited[name]
  const ticks = new Map(
    edited.items.flatMap((item, place) =>
      item.value === before.items[place]?.value ? [] : [[keyOf(item), item.value] as const],
    ),
  )
  return {
    ...now,
    includePerson: latest('includePerson'),
    directory_privacy_mode_enabled: latest('directory_privacy_mode_enabled'),
    directory_private_contact_mode: latest('directory_private_contact_mode'),
    items: now.items.map((item) => ({ ...item, value: ticks.get(keyOf(item)) ?? item.value })),
  }
}

/** Everybody, changed or not: the service may take somebody who is missing for one who was removed. */
export async function peopleToSend(source: OptInSource, edited: OptInPeople): Promise<OptInPersonData[]> {
  const now = await readAgain(source)
  const others = Object.values(now.others).map((person) => {
    const [before, after] = [source.others[person.personId], edited.others[person.personId]]
    return before && after ? withChanges(person, before, after) : person
  })
  return [withChanges(now.me, source.me, edited.me), ...others]
}
