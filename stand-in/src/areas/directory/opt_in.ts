// What people change about their own and their households' listings.
import { Refusal } from '../../frame/answers.ts'
import type { Ask } from '../../frame/ask.ts'
import { refersTo, type StoredRecord } from '../../frame/record_store.ts'
import { householdsOf } from '../people/index.ts'
import { contactTypes, fieldTypes, type Shared, share } from './sharing.ts'

interface SentDatum {
  field_type: string
  displayable_type?: string
  displayable_id?: string
}

interface SentEntry {
  person_id: string
  directory_field_data?: SentDatum[]
  directory_privacy_preferences?: Record<string, unknown>
}

export const livesIn = ({ person }: Ask, { relationships }: StoredRecord): boolean =>
  refersTo(relationships['people'], person.id)

/** Oneself and the people of one's households. */
export const mayEdit = (ask: Ask, person: StoredRecord): boolean =>
  person.id === ask.person.id || householdsOf(person, ask).some((household) => livesIn(ask, household))

function entriesOf(ask: Ask, list: string) {
  const entries = ask.input.attributes[list] ?? []
  if (!Array.isArray(entries)) throw new Refusal(422, 'is not a list', list)
  return entries.map((entry: SentEntry) => {
    const person = ask.find('Person', String(entry.person_id))
    if (!mayEdit(ask, person)) throw new Refusal(403, 'You may not change this listing')
    return { ...entry, person }
  })
}

function checked(ask: Ask, person: StoredRecord, { field_type, displayable_type, displayable_id }: SentDatum): Shared {
  if (!fieldTypes.includes(field_type)) throw new Refusal(422, 'is not known', 'field_type')
  const type = contactTypes[field_type]
  if (!type) return { field_type }
  const displayable = ask.store.owned(type, 'person', person).find(({ id }) => id === displayable_id)
  if (!displayable || displayable_type !== type) throw new Refusal(422, "is not this person's", 'displayable')
  return { field_type, displayable }
}

/** All or nothing. */
export function changeListings(ask: Ask) {
  const preferences = entriesOf(ask, 'bulk_directory_privacy_preferences')
  const choices = entriesOf(ask, 'bulk_directory_field_data_attributes').map(({ person, directory_field_data }) => ({
    person,
    shared: (directory_field_data ?? []).map((datum) => checked(ask, person, datum)),
  }))
  for (const { person, shared } of choices) share(ask.store, person, shared)
  for (const { person, directory_privacy_preferences: sent = {} } of preferences) {
    const { directory_privacy_mode_enabled, directory_private_contact_mode } = sent
    ask.store.change(person, { attributes: { directory_privacy_mode_enabled, directory_private_contact_mode } })
  }
  return ask.show(ask.person)
}

export function changeHouseholdPhoto(ask: Ask) {
  const household = ask.find('Household')
  if (!livesIn(ask, household)) throw new Refusal(403, 'You may not change this household')
  const { avatar } = ask.input.attributes
  if (avatar !== undefined) {
    household.attributes['avatar_url'] = avatar ? `/uploads/files/${ask.find('File', String(avatar)).id}` : null
  }
  return ask.show(household)
}
