import type { Resource } from '@/core-services/requests/json_api'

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
