import { usePushStream } from '@/core-services/live/push_stream_provider'
import { useVexoReconnection } from '@/core-services/live/use_vexo'
import { readAgain } from '@/core-services/query-cache/held_answers'
import { readDocument, useRead, useReadBehind } from '@/core-services/query-cache/reads'
import { relatedId } from '@/core-services/requests/json_api'
import { isPassingFailure } from '@/core-services/requests/passing_failure'
import { checkInsPath } from './check_ins_path'
import { heldForPickUp } from './held_for_pick_up'
import { useArtificialHousehold, useHousehold, useHouseholds } from './households_api'
import { useOrgFormattedPastDay } from './org_time'
import type { CheckInGroup, HouseholdAtEvent } from './records'
import { repeatedUntilRead } from './repeated_until_read'

const INCLUDE = 'check_ins,check_ins.person,check_ins.check_in_times'

async function getCheckInGroupsForHousehold(eventId: string, householdId: string): Promise<CheckInGroup[]> {
  const query = `filter=for_household&household_id=${encodeURIComponent(householdId)}&include=${INCLUDE}`
  return (await readDocument(`${checkInsPath('events', eventId, 'check_in_groups')}?${query}`)).data
}

type GroupsByHousehold = Record<string, CheckInGroup[]>

/** Who is refused one of several households still needs the codes of the others. */
async function getCheckInGroups(eventId: string, householdIds: string[]): Promise<GroupsByHousehold> {
  const reads = await Promise.allSettled(householdIds.map((id) => getCheckInGroupsForHousehold(eventId, id)))
  const failures = reads.flatMap((read) => (read.status === 'rejected' ? [read.reason] : []))
  const failure = failures.find(isPassingFailure) ?? (failures.length === reads.length ? failures[0] : undefined)
  if (failure) throw failure
  return Object.fromEntries(
    reads.map((read, place) => [householdIds[place], read.status === 'fulfilled' ? read.value : []]),
  )
}

const groupsKey = (eventId: string) => ['checkIns', 'groups', eventId]

/** Of each household of the person, or else of the one that check-ins make up. */
function useCheckInGroups(eventId: string) {
  const { households } = useHouseholds({ refetchOnMount: false })
  const isArtificial = households.length === 0
  const { household_id: artificialId } = useArtificialHousehold(isArtificial)
  const householdIds = isArtificial && artificialId ? [artificialId] : households.map(({ id }) => id)
  const groups = { key: groupsKey(eventId), function: () => getCheckInGroups(eventId, householdIds) }
  return { groups, isArtificial }
}

/** However new the held answer looks, a kiosk may have been at work since: whoever reads it next asks again. */
export const outdateCheckInGroups = (eventId: string): Promise<void> =>
  readAgain(groupsKey(eventId), { refetchType: 'none' })

/** What each of the person's households has checked in to the event. */
export function useCheckInGroupsForHousehold(eventId: string) {
  const { groups, isArtificial } = useCheckInGroups(eventId)
  const { data: checkInGroups, ...read } = useRead(groups, {
    ...heldForPickUp,
    refused: isArtificial ? undefined : {},
  })
  return { ...read, checkInGroups }
}

const announcements = ['check-ins.check_in.created', 'check-ins.check_in.updated']

/** The same of one household, for a page that has something to show without it. It follows the kiosk. */
export function useLatestCheckInGroups(household: HouseholdAtEvent) {
  const { groups } = useCheckInGroups(household.eventId)
  const { data, readAt, refetch } = useReadBehind(groups, repeatedUntilRead)
  useAnnouncedCheckIns(household, () => refetch())
  // A kiosk works on while a phone in somebody's hand has no network.
  useVexoReconnection(() => refetch())
  return { latest: data?.[household.householdId], outdatedSince: useOrgFormattedPastDay(data && readAt) }
}

/** Tells that somebody of the household has been checked in or out. */
export function useAnnouncedCheckIns({ householdSource, householdId }: HouseholdAtEvent, onChange: () => void): void {
  const { people } = useHousehold(householdSource, householdId)
  usePushStream((checkIn) => {
    // The whole church is told of everybody.
    if (people.some(({ id }) => id === relatedId(checkIn, 'person'))) onChange()
  }, announcements)
}
