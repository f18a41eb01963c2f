import { useCache } from '@/core-services/query-cache/cache_hooks'
import { cache } from '@/core-services/query-cache/query_client'
import type { PersonRecord } from '@/core-services/session/person_record'
import { setupPersonForEditing } from './person_requests'

export const householdsRoot = 'profileHouseholds'

const memberKey = (personId: string) => ['householdMember', personId]

/** The whole record of one member. After a failed read `data` is null. */
export const useMemberRecord = (personId: string) =>
  useCache<PersonRecord | null>({
    key: memberKey(personId),
    function: () => setupPersonForEditing(personId),
    whenFailed: () => null,
  })

export const reloadMemberRecord = (personId: string) => cache.invalidateQueries({ queryKey: memberKey(personId) })

/** For a change that is stored after its editor has gone. */
export function reloadShownProfile(personId: string): void {
  reloadMemberRecord(personId)
  cache.invalidateQueries({ queryKey: [householdsRoot] })
}
