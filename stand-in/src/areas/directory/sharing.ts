// Who may look into the directory, who is listed, and what each of them shares.
// Switches on a `Person`: `directory_access: false` and `directory_listed: false`.
import { type RecordStore, type Reference, refer, type StoredRecord } from '../../frame/record_store.ts'
import type { View } from '../../frame/record_types.ts'

export interface Shared {
  field_type: string
  /** The phone number, e-mail address or address. */
  displayable?: Reference | undefined
}

/** The stored type behind each field that is a record of its own. */
export const contactTypes: Record<string, string> = { phone_number: 'PhoneNumber', email: 'Email', address: 'Address' }

export const fieldTypes = ['person_name', 'avatar', 'birthday', 'anniversary', ...Object.keys(contactTypes)]

const withoutChoice = ['person_name', 'avatar']

export const hasAccess = ({ attributes }: StoredRecord): boolean => attributes['directory_access'] !== false

export const isListed = ({ attributes }: StoredRecord): boolean => attributes['directory_listed'] !== false

const hasChosen = ({ relationships }: StoredRecord): boolean => 'directory_field_data' in relationships

function storeChoice(store: RecordStore, person: StoredRecord, shared: Shared[]): void {
  for (const datum of store.related(person, 'directory_field_data')) store.remove(datum)
  const data = shared.map(({ field_type, displayable }) =>
    store.add({
      type: 'DirectoryFieldDatum',
      church: person.church,
      attributes: { field_type },
      relationships: displayable ? { displayable: refer(displayable) } : {},
    }),
  )
  person.relationships['directory_field_data'] = data.map(refer)
}

/** Replaces all that the person shares. Without the name they aren't listed. */
export function share(store: RecordStore, person: StoredRecord, shared: Shared[]): void {
  storeChoice(store, person, shared)
  person.attributes['directory_listed'] = shared.some(({ field_type }) => field_type === 'person_name')
}

function fieldDataOf(person: StoredRecord, { store }: Pick<View, 'store'>): StoredRecord[] {
  if (!isListed(person)) return []
  if (!hasChosen(person)) {
    const usual = withoutChoice.map((field_type) => ({ field_type }))
    storeChoice(store, person, usual)
  }
  return store.related(person, 'directory_field_data')
}

export const sharedFieldTypes = (person: StoredRecord, view: View): unknown[] =>
  hasChosen(person) ? fieldDataOf(person, view).map(({ attributes }) => attributes['field_type']) : withoutChoice

export const sharedContacts = (type: string) => (person: StoredRecord, view: View) =>
  fieldDataOf(person, view)
    .flatMap((datum) => view.store.related(datum, 'displayable'))
    .filter((contact) => contact.type === type)

export const privacyOf = ({ attributes }: StoredRecord) => ({
  directory_privacy_mode_enabled: attributes['directory_privacy_mode_enabled'] ?? false,
  directory_private_contact_mode: attributes['directory_private_contact_mode'] ?? null,
})

/** What the directory adds to a `Person`. */
export const directoryAttributes = (person: StoredRecord) => ({
  ...privacyOf(person),
  directory_status: !hasAccess(person) ? 'no_access' : isListed(person) ? 'participant' : 'viewer',
})

export const directoryRelationships = {
  directory_field_data: fieldDataOf,
  directory_households: (person: StoredRecord, { store }: View): StoredRecord[] =>
    isListed(person)
      ? store.owned('Household', 'people', person).map((household) => ({ ...household, type: 'DirectoryHousehold' }))
      : [],
}
