import { type Resource, relatedId } from '@/core-services/requests/json_api'
import { instantOf } from '../data/event_rules'

export type Applicant = {
  [Name in 'name' | 'first_name' | 'avatar_url' | 'email_address' | 'phone_number']?: string | null
}

/** Somebody's request to join a group. */
export type Application = Resource<{ applied_at?: string; message?: string | null; approval_status?: string }>

export type ApplicationEntry = Application & { person: Resource<Applicant> }

/** A request whose person is missing is left out. */
export function buildApplications({
  data = [],
  included = [],
}: {
  data?: Application[] | undefined
  included?: Resource[] | undefined
}): ApplicationEntry[] {
  const people = new Map(included.filter(({ type }) => type === 'Person').map((person) => [person.id, person]))
  return data.flatMap((application) => {
    const person = people.get(relatedId(application, 'person') ?? '')
    return person ? [{ ...application, person }] : []
  })
}

export const isDecided = (application: Application | undefined): boolean =>
  ['approved', 'rejected'].includes(application?.attributes?.approval_status ?? '')

/** Each once and the oldest first, in whichever order pages and live changes came. A page's copy wins. */
export function pendingEntries(
  loaded: ApplicationEntry[],
  announced: ApplicationEntry[],
  removedIds: string[],
): ApplicationEntry[] {
  const seen = new Set(removedIds)
  return [...loaded, ...announced]
    .filter(({ id }) => !seen.has(id) && seen.add(id))
    .sort((a, b) => instantOf(a.attributes.applied_at) - instantOf(b.attributes.applied_at) || 0)
}
