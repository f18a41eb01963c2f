// From a phone number or e-mail address to a signed-in person: codes and the profiles that match.
import { randomInt } from 'node:crypto'
import { jsonApi, nothing, Refusal } from '../../frame/answers.ts'
import type { Area } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import { type Reference, refersTo, type StoredRecord } from '../../frame/record_store.ts'
import type { View } from '../../frame/record_types.ts'
import { tokenDocument } from '../../frame/tokens.ts'
import type { World } from '../../frame/world.ts'
import { addPerson, ageOf } from '../people/index.ts'

/**
 * Used both to refuse a sign-in and to tell the app of_login_age, so the two answers cannot drift
 * apart.
 */
const loginAge = 13
/**
 * In milliseconds, 900,000 in all, because it is compared with differences of getTime values.
 */
const codeLifetime = 15 * 60_000
const mostCodesAMinute = 5

const plainAddress = (text: unknown): string =>
  String(text ?? '')
    .trim()
    .toLowerCase()
/**
 * Keeps the digits alone, so "555-01 42" and "5550142" compare as equal.
 */
const plainNumber = (text: unknown): string => String(text ?? '').replace(/\D/g, '')

/** The profiles of the contact's church that carry it. */
function matchingPeople({ church, attributes }: StoredRecord, { store }: Pick<View, 'store'>): StoredRecord[] {
  // A contact holds either an address or a number, already in its plain form. That is why only the
  // stored items are normalised below; a contact saved in another form would match nobody.
  const { email_address, phone_number } = attributes
  const items = email_address
    ? store.all('Email', church).filter((item) => plainAddress(item.attributes['address']) === email_address)
    : store.all('PhoneNumber', church).filter((item) => plainNumber(item.attributes['number']) === phone_number)
  // Filtering people, not items, lists a person once even if two of their items match.
  return store
    .all('Person', church)
    .filter(({ id }) => items.some(({ relationships }) => refersTo(relationships['person'], id)))
}

/** A person's own address, verified as if they had just entered the code. */
export function addVerifiedContact({ store }: World, person: StoredRecord): StoredRecord {
  const address = store.owned('Email', 'person', person)[0]?.attributes['address']
  // Marked as verified from the start, so verifiedContact accepts it although no code was ever
  // sent.
  const attributes = { email_address: plainAddress(address), verified: true, code_sent_at: null, code: '', sent: [] }
  return store.add({ type: 'VerifiedContact', church: person.church ?? '', attributes })
}

/**
 * Returns exactly one of the two keys, and the address wins if both were given. Input with neither
 * is refused as a bad phone number.
 */
function readContact({ attributes }: Ask['input']) {
  const { email_address, phone_number } = attributes
  if (email_address !== undefined) {
    const address = plainAddress(email_address)
    if (!/^\S+@\S+\.\S+$/.test(address)) throw new Refusal(422, 'is not a valid email address', 'email_address')
    return { email_address: address }
  }
  const number = plainNumber(phone_number)
  if (number.length < 10) throw new Refusal(422, 'is not a valid phone number', 'phone_number')
  return { phone_number: number }
}

function sendCode(ask: Ask, contact: StoredRecord): void {
  const { attributes } = contact
  const now = ask.now().getTime()
  // A sliding window of one minute. After codes at 0, 10, 20, 30 and 40 seconds, a sixth at 50 is
  // refused, while at 60 the first has dropped out and it passes.
  const recent = (attributes['sent'] as number[]).filter((time) => now - time < 60_000)
  if (recent.length >= mostCodesAMinute) {
    throw new Refusal(429, 'Too many codes were asked for', undefined, { 'retry-after': '60' })
  }
  // Reached only if the limit allows it, so a refused request neither counts nor extends the
  // lifetime. The code stays the same; a resend just restarts its fifteen minutes.
  Object.assign(attributes, { sent: [...recent, now], code_sent_at: new Date(now).toISOString() })
  const to = String(attributes['email_address'] ?? attributes['phone_number'])
  ask.world.mailbox.send(to, `${attributes['code']} is your Kirkway code.`)
}

function addContact(ask: Ask) {
  const input = ask.input
  const church = (input.relationships['organization'] as Reference | null)?.id ?? ''
  if (!ask.store.find('Organization', church)) throw new Refusal(422, 'must exist', 'organization')
  // The upper bound is exclusive, so the number has at most six digits, and padding keeps the
  // length: 42 becomes "000042".
  const code = String(randomInt(1_000_000)).padStart(6, '0')
  // readContact throws while the attributes are being built, so bad input leaves no record behind.
  const contact = ask.store.add({
    type: 'VerifiedContact',
    church,
    attributes: { ...readContact(input), verified: false, code_sent_at: null, code, sent: [] },
  })
  // Nobody is bothered with a code before it is known that they want one: strangers get theirs by "resend".
  if (matchingPeople(contact, ask).length > 0) sendCode(ask, contact)
  // Outside production the answer itself carries the code, so a client there can go on without
  // reading the message.
  const meta = ask.place.environment === 'production' ? {} : { debug_code: code }
  return ask.show(contact, { status: 201, meta })
}

function verify(ask: Ask) {
  const contact = ask.find('VerifiedContact')
  const { code, code_sent_at } = contact.attributes
  // A code that was never sent is not fresh, however correct. One sent at 12:00 is refused from
  // 12:15 on.
  const fresh = code_sent_at && ask.now().getTime() - Date.parse(String(code_sent_at)) < codeLifetime
  // The comparison is strict and the stored code is text, so a number in the input does not match.
  // Wrong and expired codes get the same answer.
  if (!fresh || ask.input.attributes['code'] !== code) throw new Refusal(422, 'is incorrect or has expired', 'code')
  contact.attributes['verified'] = true
  return ask.show(contact)
}

/**
 * The gate in front of listing, making and authenticating profiles: each of them works only after
 * verify has set the flag.
 */
function verifiedContact(ask: Ask): StoredRecord {
  const contact = ask.find('VerifiedContact')
  if (!contact.attributes['verified']) throw new Refusal(403, 'The contact has not been verified')
  return contact
}

function makeProfile(ask: Ask) {
  const { church = '', attributes } = verifiedContact(ask)
  const { first_name, last_name } = ask.input.attributes
  if (!first_name) throw new Refusal(422, "can't be blank", 'first_name')
  if (!last_name) throw new Refusal(422, "can't be blank", 'last_name')
  const { email_address, phone_number } = attributes
  const person = addPerson(ask.world, {
    church,
    first_name,
    last_name,
    birthdate: null,
    photo: false,
    emails: email_address ? [String(email_address)] : [],
    phone_numbers: phone_number ? [String(phone_number)] : [],
  })
  // Shown as a copy of type Profile, which limits what is told before signing in; the person
  // itself keeps its type.
  return ask.show({ ...person, type: 'Profile' }, { status: 201 })
}

function authenticate(ask: Ask) {
  const contact = verifiedContact(ask)
  // Searched among the contact's own matches, not the whole store, so a verified contact opens no
  // other profile.
  const person = matchingPeople(contact, ask).find(({ id }) => id === ask.params['person'])
  if (!person) throw new Refusal(404, `There is no profile ${ask.params['person']} for this contact`)
  const age = ageOf(person, ask.now())
  // An unknown age is let through, in line with of_login_age, which falls back to loginAge and so
  // yields true.
  if (age !== undefined && age < loginAge) throw new Refusal(451, 'People under 13 can not log in')
  const holder = { church: person.church ?? '', person: person.id }
  const { tokens } = ask.world
  return jsonApi(tokenDocument(tokens.issue('person', holder), tokens.issue('refresh', holder)), 201)
}

export const signIn: Area = {
  types: {
    VerifiedContact: {
      secret: ['code', 'sent'],
      attributes: (contact, view) => ({ matches_in_organization: matchingPeople(contact, view).length > 0 }),
    },
    /** What can be known of a person before signing in. */
    Profile: {
      shows: 'Person',
      attributes: (person, { store, now }) => ({
        first_name: person.attributes['first_name'],
        last_name: person.attributes['last_name'],
        avatar_url: person.attributes['avatar_url'],
        child: person.attributes['child'],
        email_present: store.owned('Email', 'person', person).length > 0,
        of_login_age: (ageOf(person, now()) ?? loginAge) >= loginAge,
      }),
      relationships: { organization: ({ church }, { store }) => store.find('Organization', church ?? '') },
    },
  },
  // The usual order of calls is: add a contact, resend if no code went out, verify, list or make a
  // profile, authenticate.
  routes: (on) => {
    on.post('/global/v2/verified_contacts', addContact)
    on.post('/global/v2/verified_contacts/:id/resend', (ask) => {
      sendCode(ask, ask.find('VerifiedContact'))
      return nothing()
    })
    on.post('/global/v2/verified_contacts/:id/verify', verify)
    on.get('/global/v2/verified_contacts/:id/people', (ask) =>
      ask.list(matchingPeople(verifiedContact(ask), ask).map((person) => ({ ...person, type: 'Profile' }))),
    )
    on.post('/global/v2/verified_contacts/:id/people', makeProfile)
    on.post('/global/v2/verified_contacts/:id/people/:person/authenticate', authenticate)
  },
}
