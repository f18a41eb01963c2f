import { useCache } from '@/core-services/query-cache/cache_hooks'
import { useCurrentPerson } from '@/core-services/session/session_context'
import { Request } from '@/core-services/signed-requests/request'
import { personPath } from '../data/person_requests'
import { householdsRoot } from '../data/shown_profiles'
import { formatMemberResponseData, type HouseholdData } from './household_data'

const INCLUDE = 'member,non_pending_and_not_deceased_people,active,household_members'

/** Asks the service, and leaves the cache alone. */
export async function refreshHouseholdData(personId: string | number): Promise<HouseholdData> {
  const path = `${personPath(String(personId))}/households?include=${INCLUDE}`
  return formatMemberResponseData(await Request.getAll(path))
}

/**
 * The households of whoever is signed in: an empty list for somebody who has none. After a failed read `data` has no
 * `households` at all, and `failure` tells why.
 */
export function useHouseholdData({ suspense = false, refetchOnMount = true } = {}) {
  const { id = '' } = useCurrentPerson()
  return useCache<Partial<HouseholdData>>({
    key: [householdsRoot, id],
    function: () => refreshHouseholdData(id),
    whenFailed: () => ({}),
    enabled: Boolean(id),
    suspense,
    refetchOnMount,
  })
}
