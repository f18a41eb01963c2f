import { useRead } from '@/core-services/query-cache/reads'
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

/** An empty list for somebody who has none. */
export const householdsOf = (personId: string) => ({
  key: [householdsRoot, personId],
  function: () => refreshHouseholdData(personId),
})

interface HouseholdReading {
  refetchOnMount?: boolean
  gcTime?: number
  /** For somebody who may not read them. */
  refused?: HouseholdData
}

/** The households of whoever is signed in. */
export const useHouseholdData = (reading: HouseholdReading = {}) =>
  useRead(householdsOf(useCurrentPerson().id ?? ''), reading)
