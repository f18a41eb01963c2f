import { useCache } from '@/core-services/query-cache/cache_hooks'
import { withRelationships } from '@/core-services/requests/json_api'
import { Request } from '@/core-services/signed-requests/request'
import { checkInsPath } from './check_ins_path'
import { useArtificialHousehold, useHouseholds } from './households_api'
import { throwPassingFailure } from './passing_failures'
import type { CheckInGroup } from './records'

const INCLUDE = 'check_ins,check_ins.person,check_ins.check_in_times'

export async function getCheckInGroupsForHousehold(eventId: string, householdId: string): Promise<CheckInGroup[]> {
  const query = `filter=for_household&household_id=${encodeURIComponent(householdId)}&include=${INCLUDE}`
  const answer = await Request.get(`${checkInsPath('events', eventId, 'check_in_groups')}?${query}`)
  return withRelationships(answer)?.data ?? []
}

type GroupsByHousehold = Record<string, CheckInGroup[]>

async function getCheckInGroups(eventId: string, householdIds: string[]): Promise<GroupsByHousehold> {
  const entries = householdIds.map(async (id) => [id, await getCheckInGroupsForHousehold(eventId, id)] as const)
  return Object.fromEntries(await Promise.all(entries))
}

/** What each of the person's households has checked in to the event. */
export function useCheckInGroupsForHousehold(eventId: string) {
  const { households } = useHouseholds()
  const isArtificial = households.length === 0
  const { household_id: artificialId } = useArtificialHousehold(isArtificial)
  const householdIds = isArtificial && artificialId ? [artificialId] : households.map(({ id }) => id)
  const { data, failure, ...read } = useCache<GroupsByHousehold>({
    key: ['checkIns', 'groups', eventId],
    function: () => getCheckInGroups(eventId, householdIds),
    whenFailed: () => ({}),
    suspense: true,
  })
  if (failure && isArtificial) throw failure
  throwPassingFailure(failure)
  return { ...read, checkInGroups: data ?? {} }
}
