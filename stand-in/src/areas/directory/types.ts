// People and households as other members see them.
import type { StoredRecord } from '../../frame/record_store.ts'
import type { RecordType, View } from '../../frame/record_types.ts'
import { fullName } from '../people/index.ts'
import { directoryRelationships, isListed, privacyOf, sharedContacts, sharedFieldTypes } from './sharing.ts'

/** Inactive people too: they come with their `status`. */
export const listedIn = (relationship: string) => (household: StoredRecord, view: Pick<View, 'store'>) =>
  view.store
    .related(household, relationship)
    .filter(isListed)
    .map((person) => ({ ...person, type: 'DirectoryPerson' }))

/** Gathered once for each answer: a list of thousands would search all addresses for everybody. */
const emailOwners = new WeakMap<View, Set<string>>()

function hasEmailAddress(person: StoredRecord, view: View): boolean {
  const { store } = view
  const owners =
    emailOwners.get(view) ??
    new Set(store.all('Email').flatMap((email) => store.related(email, 'person').map(({ id }) => id)))
  emailOwners.set(view, owners)
  return owners.has(person.id)
}

function personAttributes(person: StoredRecord, view: View) {
  const { attributes } = person
  const shared = sharedFieldTypes(person, view)
  const ifShared = (field: string, attribute: string) => (shared.includes(field) ? attributes[attribute] : null)
  return {
    first_name: attributes['first_name'],
    last_name: attributes['last_name'],
    name: fullName(attributes),
    child: attributes['child'],
    status: attributes['status'],
    avatar_url: ifShared('avatar', 'avatar_url'),
    birthday: ifShared('birthday', 'birthdate'),
    anniversary: ifShared('anniversary', 'anniversary'),
    has_email_address: hasEmailAddress(person, view),
    ...privacyOf(person),
  }
}

/** A household that stores a `public_listing_path` of null has none. */
const householdAttributes = ({ id, attributes }: StoredRecord) => ({
  name: attributes['name'],
  avatar_url: attributes['avatar_url'],
  public_listing_path:
    'public_listing_path' in attributes ? attributes['public_listing_path'] : `/directory/households/${id}`,
})

export const directoryTypes: Record<string, RecordType> = {
  DirectoryPerson: {
    shows: 'Person',
    self: '/people/v2/directory_people/:id',
    attributes: personAttributes,
    // A privacy mode takes nothing out of an answer: to hide it is the app's work.
    relationships: {
      ...directoryRelationships,
      emails: sharedContacts('Email'),
      phone_numbers: sharedContacts('PhoneNumber'),
      addresses: sharedContacts('Address'),
    },
  },
  DirectoryHousehold: {
    shows: 'Household',
    self: '/people/v2/directory_households/:id',
    attributes: householdAttributes,
    relationships: {
      primary_contact: (household, view) => listedIn('primary_contact')(household, view)[0],
      directory_people: listedIn('people'),
    },
  },
  DirectoryListing: {
    shows: 'Household',
    attributes: (household) => ({
      ...householdAttributes(household),
      orderable_name: String(household.attributes['name']).toLowerCase(),
    }),
  },
}
