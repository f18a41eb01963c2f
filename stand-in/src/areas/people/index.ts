// People with what they tell about themselves: the profile.
import { nothing, Refusal } from '../../frame/answers.ts'
import type { Area } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import {
  type Attributes,
  type Reference,
  type Related,
  refer,
  refersTo,
  type StoredRecord,
} from '../../frame/record_store.ts'
import { ownedBy } from '../../frame/record_types.ts'
import type { World } from '../../frame/world.ts'
import { directoryAttributes, directoryRelationships } from '../directory/sharing.ts'

/**
 * Stands for "no photo" both in `addPerson` and when `changeProfile` takes a photo away.
 */
const noPhoto = '/uploads/no_photo_thumbnail_gray.png'

/**
 * Any further key becomes an attribute of the person and replaces the default in `addPerson`.
 */
export interface NewPerson extends Attributes {
  id?: string
  church: string
  emails?: string[]
  phone_numbers?: string[]
  /** What differs from a house in Chicago. */
  addresses?: Attributes[]
  /** "Female" or "Male". */
  gender?: string
  /** The campus id. */
  campus?: string
  /**
   * True if left out; with false the person keeps the gray placeholder or the `avatar_url` that
   * was given.
   */
  photo?: boolean
}

/**
 * `addPerson` spreads a given address over this and does not work out the country's name, so
 * another `country_code` needs its `country_name` beside it.
 */
const usualAddress = {
  location: 'Home',
  street: '12 Main St',
  city: 'Chicago',
  state: 'IL',
  zip: '60614',
  country_code: 'US',
  country_name: 'United States',
}

const regions = new Intl.DisplayNames('en', { type: 'region' })

/**
 * `regions.of` throws a RangeError for text that is no region code, hence the test before it. "US"
 * gives "United States"; "usa" fails the test and comes back as it is.
 */
export const countryName = (code: string): string => (/^[A-Z]{2}$/.test(code) && regions.of(code)) || code

/**
 * The name follows the code. A change without a code leaves the stored name alone, and a code of
 * null or an empty one makes the name null.
 */
const withCountryName = (attributes: Attributes): Attributes =>
  'country_code' in attributes
    ? { ...attributes, country_name: countryName(String(attributes['country_code'] ?? '')) || null }
    : attributes

/** The church's one record for a choice such as the `Gender` "Female". */
export function choiceOf({ store }: World, church: string, type: string, value: string): StoredRecord {
  // The first person with "Female" in a church makes the record, and later ones refer to the same.
  const known = store.all(type, church).find(({ attributes }) => attributes['value'] === value)
  return known ?? store.add({ type, church, attributes: { value } })
}

/** The birthdate of somebody of that age whose birthday is months away, whatever the day. */
export function birthdateAt({ clock }: World, age: number): string {
  const born = clock.now()
  // Four months back, on the 10th, a day that all months have. On 2024-06-15 an age of 30 gives
  // 1994-02-10. In the first months the date rolls into the year before: on 2024-02-20 it is
  // 1993-10-10, which is still 30 years old.
  born.setUTCFullYear(born.getUTCFullYear() - age, born.getUTCMonth() - 4, 10)
  return born.toISOString().slice(0, 10)
}

/** Of e-mail addresses, phone numbers and addresses the first one is the primary one. */
export function addPerson(world: World, given: NewPerson): StoredRecord {
  // Takes out what becomes a record or a relationship of its own; the rest goes into the person's
  // attributes.
  const {
    id,
    church,
    emails = [],
    phone_numbers = [],
    addresses = [],
    gender,
    campus,
    photo = true,
    ...attributes
  } = given
  const { store } = world
  // Without a given campus it is the church's first one. A church without any leaves the person
  // with no campus relationship.
  const home = campus ?? store.all('Campus', church)[0]?.id
  const person = store.add({
    type: 'Person',
    id,
    church,
    attributes: {
      first_name: 'Sam',
      last_name: 'Lee',
      given_name: null,
      nickname: null,
      middle_name: null,
      birthdate: '1990-04-12',
      anniversary: null,
      child: false,
      status: 'active',
      pending: false,
      grade: null,
      graduation_year: null,
      membership: null,
      medical_notes: null,
      avatar_url: noPhoto,
      ...attributes,
    },
    relationships: home ? { campus: { type: 'Campus', id: home } } : {},
  })
  // The path needs the id, which may not be known before the record is stored. This also replaces
  // a given `avatar_url`, unless `photo` is false.
  if (photo) person.attributes['avatar_url'] = `/uploads/people/${person.id}.png`
  if (gender) person.relationships['gender'] = refer(choiceOf(world, church, 'Gender', gender))
  const owner = { person: refer(person) }
  for (const [index, address] of emails.entries()) {
    const item = { location: 'Home', address, primary: index === 0 }
    store.add({ type: 'Email', church, attributes: item, relationships: owner })
  }
  for (const [index, number] of phone_numbers.entries()) {
    const item = { location: 'Mobile', number, primary: index === 0 }
    store.add({ type: 'PhoneNumber', church, attributes: item, relationships: owner })
  }
  for (const [index, address] of addresses.entries()) {
    // The given address comes last, so it can set `primary` itself. E-mail addresses and numbers
    // are plain text and go by their place.
    const item = { ...usualAddress, primary: index === 0, ...address }
    store.add({ type: 'Address', church, attributes: item, relationships: owner })
  }
  return person
}

/**
 * The year's difference, less one until the birthday has come, by the local date. Born on
 * 1990-04-12, somebody is 33 on 2024-04-11 and 34 a day later. The 1 is added because `getMonth`
 * counts from 0.
 */
export function ageOf({ attributes }: StoredRecord, now: Date): number | undefined {
  const born = /^(\d+)-(\d+)-(\d+)$/
    .exec(String(attributes['birthdate'] ?? ''))
    ?.slice(1)
    .map(Number)
  // A birthdate that is missing or not three numbers with dashes gives no age instead of a wrong
  // one.
  if (!born) return undefined
  const [year = 0, month = 0, day = 0] = born
  const hadBirthday = now.getMonth() + 1 > month || (now.getMonth() + 1 === month && now.getDate() >= day)
  return now.getFullYear() - year - (hadBirthday ? 0 : 1)
}

/**
 * A missing name is dropped before joining, so no blank is left over: "Sam" without a last name
 * stays "Sam".
 */
export const fullName = ({ first_name, last_name }: Attributes): string =>
  [first_name, last_name].filter(Boolean).join(' ')

/**
 * Goes by the list of people that the household itself holds, not by the `HouseholdMember`
 * records.
 */
export const householdsOf = (person: StoredRecord, { store }: Pick<World, 'store'>): StoredRecord[] =>
  store.owned('Household', 'people', person)

/** The parts of a profile that are lists or choices of their own, by the word in their path. */
const profileItems: Record<string, { type: string; shownAs?: string; text: string }> = {
  emails: { type: 'Email', text: 'address' },
  phone_numbers: { type: 'PhoneNumber', text: 'number' },
  addresses: { type: 'Address', text: 'street' },
  name_prefixes: { type: 'NamePrefix', shownAs: 'name_prefix', text: 'value' },
  name_suffixes: { type: 'NameSuffix', shownAs: 'name_suffix', text: 'value' },
  marital_statuses: { type: 'MaritalStatus', shownAs: 'marital_status', text: 'value' },
}

/** What a person can choose, by relationship. */
const choices: Record<string, string> = {
  campus: 'Campus',
  gender: 'Gender',
  marital_status: 'MaritalStatus',
  name_prefix: 'NamePrefix',
  name_suffix: 'NameSuffix',
  school: 'SchoolOption',
}

/**
 * Turns the table round, from the type to its path: `Email` gets
 * `/people/v2/people/:person/emails/:id`. A new entry in `profileItems` gets its path by this.
 */
const itemTypes = Object.fromEntries(
  Object.entries(profileItems).map(([segment, { type }]) => [
    type,
    { self: `/people/v2/people/:person/${segment}/:id` },
  ]),
)

/** The person whose id stands in the path as ":person", which has to be the one who asks. */
export function addressedPerson(ask: Ask): StoredRecord {
  if (ask.person.id !== ask.params['person']) throw new Refusal(404, `You are not the person ${ask.params['person']}`)
  return ask.person
}

/** Oneself and the people of one's households. */
export function editablePerson(ask: Ask, id = ask.params['id'] ?? ''): StoredRecord {
  const person = ask.find('Person', id)
  // One household in common is enough. Somebody without a household can still edit their own
  // profile, by the comparison of ids below.
  const shared = householdsOf(ask.person, ask).some(({ relationships }) => refersTo(relationships['people'], person.id))
  if (person.id !== ask.person.id && !shared) throw new Refusal(403, 'You may not change this profile')
  return person
}

function profileItem(ask: Ask) {
  const item = profileItems[ask.params['segment'] ?? '']
  if (!item) throw new Refusal(404, `Profiles have no ${ask.params['segment']}`)
  return item
}

/**
 * Checks just what was sent, as a change may leave the field out. A phone number needs three
 * digits in a row: "555" passes, "12-34" does not.
 */
function checkItem(type: string, attributes: Attributes): void {
  const { address, number } = attributes
  if (type === 'Email' && address !== undefined && !/^\S+@\S+\.\S+$/.test(String(address).trim())) {
    throw new Refusal(422, 'is not a valid email address', 'address')
  }
  if (type === 'PhoneNumber' && number !== undefined && !/\d{3}/.test(String(number))) {
    throw new Refusal(422, 'is not a valid phone number', 'number')
  }
}

/** The contact data by which an administrator signs in can only be changed by that administrator elsewhere. */
function checkProtection(person: StoredRecord, type: string): void {
  if (person.attributes['organization_administrator'] && (type === 'Email' || type === 'PhoneNumber')) {
    throw new Refusal(400, 'Org Admin contact data is protected')
  }
}

/** At most one item of a kind is the primary one, and of several there is always one. */
function keepOnePrimary({ store }: Ask, person: StoredRecord, type: string, latest?: StoredRecord): void {
  // Has to run after the store has changed, since it reads the items as they are now. With none
  // left it does nothing.
  const items = store.owned(type, 'person', person)
  // An item just saved as primary takes over from the former one. Otherwise the present primary
  // stays, and if there is none the first item steps in, so the sole address cannot stop being
  // primary.
  const primary = latest?.attributes['primary']
    ? latest
    : (items.find((item) => item.attributes['primary']) ?? items[0])
  // Compares the objects themselves, so `latest` has to be the very record that the store holds.
  for (const item of items) item.attributes['primary'] = item === primary
}

function addItem(ask: Ask) {
  const person = editablePerson(ask)
  const { type, shownAs } = profileItem(ask)
  const { attributes } = ask.input
  checkItem(type, attributes)
  const item = ask.store.add({
    type,
    church: person.church,
    attributes: { location: 'Home', ...withCountryName(attributes) },
    relationships: { person: refer(person) },
  })
  // A prefix, a suffix or a marital status is one choice, so the person is pointed to the new
  // item. E-mail addresses, numbers and addresses are lists, where one has to be the primary.
  if (shownAs) person.relationships[shownAs] = refer(item)
  else keepOnePrimary(ask, person, type, item)
  return ask.show(item, { status: 201 })
}

function itemOf(ask: Ask, person: StoredRecord, type: string): StoredRecord {
  const item = ask.find(type, ask.params['item'])
  // The right to edit was checked for the person in the path, so the item has to belong to that
  // same person. Otherwise the id of a stranger's item would do.
  if (!refersTo(item.relationships['person'], person.id)) throw new Refusal(404, `There is no ${type} ${item.id}`)
  return item
}

function changeItem(ask: Ask) {
  const person = editablePerson(ask)
  const { type } = profileItem(ask)
  const item = itemOf(ask, person, type)
  // Comes before the body is read and anything is changed. An unknown item is answered first, with
  // a 404.
  checkProtection(person, type)
  const { attributes } = ask.input
  checkItem(type, attributes)
  ask.store.change(item, { attributes: withCountryName(attributes) })
  // Follows the change because it looks at the item's new `primary`.
  keepOnePrimary(ask, person, type, item)
  return ask.show(item)
}

function removeItem(ask: Ask) {
  const person = editablePerson(ask)
  const { type, shownAs } = profileItem(ask)
  const item = itemOf(ask, person, type)
  checkProtection(person, type)
  ask.store.remove(item)
  // Without this the person would still refer to the removed record. A reference to another item
  // stays.
  if (shownAs && refersTo(person.relationships[shownAs], item.id)) person.relationships[shownAs] = null
  // If the primary one was removed, the first of those left takes its place.
  keepOnePrimary(ask, person, type)
  return nothing()
}

/** A choice arrives as an id alone; an id of null takes it back. */
const chosen = (name: string, related: Related): Related => {
  // The type comes from `choices` by the relationship's name, whatever type the body states.
  const id = (related as Reference | null)?.id
  return id ? { type: choices[name] ?? '', id: String(id) } : null
}

function changeProfile(ask: Ask, person: StoredRecord): void {
  const { attributes, relationships: given } = ask.input
  for (const name of ['first_name', 'last_name']) {
    // A name that is not sent is left as it is; one that is sent must hold more than spaces. This
    // comes before any change, so a refusal leaves the profile whole.
    if (name in attributes && !String(attributes[name] ?? '').trim()) throw new Refusal(422, "can't be blank", name)
  }
  // These three are not stored under their own names: they become a photo's path, a relationship
  // and the membership's text.
  const { avatar, primary_campus_id, membership_status_id, ...rest } = attributes
  const { primary_campus, ...relationships } = given
  // The campus can come as `campus`, as `primary_campus` or as the attribute `primary_campus_id`.
  // If several are sent, the later one in this order wins.
  if (primary_campus !== undefined) relationships['campus'] = primary_campus
  if (primary_campus_id) relationships['campus'] = refer(ask.find('Campus', String(primary_campus_id)))
  // Undefined means "not sent" and keeps the membership, while null or an empty id clears it. What
  // is stored is the status's text, not its id.
  if (membership_status_id !== undefined) {
    const status = membership_status_id ? ask.find('MembershipStatus', String(membership_status_id)) : undefined
    rest['membership'] = status?.attributes['value'] ?? null
  }
  // Without `avatar` the photo stays. "abc" gives `/uploads/files/abc`, and null or an empty text
  // brings back the placeholder.
  const photo = avatar === undefined ? {} : { avatar_url: avatar ? `/uploads/files/${avatar}` : noPhoto }
  // Relationships outside `choices`, such as `households`, are passed over, so a profile change
  // cannot rewrite them.
  const picked = Object.keys(relationships)
    .filter((name) => name in choices)
    .map((name) => [name, chosen(name, relationships[name] ?? null)])
  ask.store.change(person, { attributes: { ...rest, ...photo }, relationships: Object.fromEntries(picked) })
}

export const people: Area = {
  types: {
    Person: {
      self: '/people/v2/people/:id',
      // Worked out at each answer, so the name and `has_email_address` follow a change at once.
      // `contact_info_editable_by_household` is false for an administrator unless the person has a
      // value of their own.
      attributes: (person, { store }) => ({
        name: fullName(person.attributes),
        gender: store.related(person, 'gender')[0]?.attributes['value'] ?? null,
        contact_info_editable_by_household:
          person.attributes['contact_info_editable_by_household'] ?? !person.attributes['organization_administrator'],
        demographic_avatar_url: person.attributes['avatar_url'],
        has_email_address: store.owned('Email', 'person', person).length > 0,
        ...directoryAttributes(person),
      }),
      relationships: {
        emails: ownedBy('person', 'Email'),
        phone_numbers: ownedBy('person', 'PhoneNumber'),
        addresses: ownedBy('person', 'Address'),
        households: ownedBy('people', 'Household'),
        ...directoryRelationships,
      },
    },
    ...itemTypes,
  },
  routes: (on) => {
    on.get('/people/v2/me', (ask) => ask.show(ask.person))
    on.get('/people/v2/people/:id', (ask) => ask.show(ask.find('Person')), { token: 'person' })
    on.patch('/people/v2/people/:id', (ask) => {
      const person = editablePerson(ask)
      changeProfile(ask, person)
      return ask.show(person)
    })
    on.post('/people/v2/people/:id/:segment', addItem)
    on.patch('/people/v2/people/:id/:segment/:item', changeItem)
    on.delete('/people/v2/people/:id/:segment/:item', removeItem)
  },
}

/**
 * Takes the items that `addPerson` and `keepOnePrimary` mark as primary; where there is none, the
 * value is null.
 */
export function contactOf({ store }: Pick<World, 'store'>, person: StoredRecord) {
  const primary = (type: string, name: string) =>
    (store.owned(type, 'person', person).find(({ attributes }) => attributes['primary'])?.attributes[name] ?? null) as
      | string
      | null
  return { email_address: primary('Email', 'address'), phone_number: primary('PhoneNumber', 'number') }
}

/** Sends nothing to somebody without an address. */
export function mailTo(world: World, person: StoredRecord, text: string): void {
  const { email_address } = contactOf(world, person)
  if (email_address) world.mailbox.send(email_address, text)
}
