import type { AnyAttributes, Resource } from '@/core-services/requests/json_api'

type Person = Pick<Resource, 'id' | 'attributes'>

const USUAL_LIMIT = 20

export const memberLimit = (maxHouseholdSize: number | undefined) => maxHouseholdSize || USUAL_LIMIT

/** A child edits only their own profile. */
export const mayEdit = (me: Person, member: Person) =>
  !member.attributes['pending'] && (member.id === me.id || !me.attributes['child'])

export const mayRemove = (me: Person, member: Person) =>
  !member.attributes['pending'] && member.id !== me.id && !me.attributes['child']

export function memberMark(me: Person, member: Person): string | undefined {
  if (member.id === me.id) return '(You)'
  return member.attributes['pending'] ? '(Pending)' : undefined
}

const nameOf = ({ first_name, last_name }: AnyAttributes) =>
  [first_name, last_name].map((name) => name?.trim().toLowerCase()).join('\n')

const isNamedAlike = (one: AnyAttributes, other: AnyAttributes): boolean => nameOf(one) === nameOf(other)

/** Whether a new member is the one that was sent: the other parent's entry lacks the allergies that were typed here. */
export const isMadeOf = (sent: AnyAttributes, { attributes }: Person): boolean =>
  isNamedAlike(sent, attributes) &&
  Object.entries(sent).every(
    ([name, value]) =>
      /_name$/.test(name) || !(name in attributes) || String(attributes[name] ?? '') === String(value ?? ''),
  )

/** Perhaps the same person: one parent types the birthdate, and the other one doesn't. */
export const isNamesake = (one: AnyAttributes, other: AnyAttributes): boolean =>
  isNamedAlike(one, other) && (!one['birthdate'] || !other['birthdate'] || one['birthdate'] === other['birthdate'])
