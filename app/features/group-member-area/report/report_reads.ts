import { useMemo } from 'react'
import { changeHeldData, heldData, readAgain } from '@/core-services/query-cache/held_answers'
import { reading } from '@/core-services/query-cache/read_ahead'
import { usePages, useRead } from '@/core-services/query-cache/reads'
import { type Resource, relatedId } from '@/core-services/requests/json_api'
import { RecencyCache } from '@/core-services/stored-values/recency_cache'
import {
  buildUrl,
  type Group,
  groupLink,
  groupsRequest,
  maxEventCount,
  membersPerPage,
  myGroupBaseUrl,
  useEvents,
  useGroupAttendancesAsync,
} from '@/features/group-discovery'
import { eventsIn, type MembershipAttendance, type Span, spanOf, summaryOf } from './report_rules'

const missingKey = (groupId: string) => ['groupMissingAttendance', groupId]

const averageUrl = (groupId: string) =>
  buildUrl(`${myGroupBaseUrl(groupId)}/attendance_average`, {
    filter: 'by_event_count',
    event_count: maxEventCount,
    'fields[AttendanceAverage]': 'attended_percentage,event_count',
  })

/** After attendance was taken. */
export function refetchAttendanceSummaries(groupId: string): void {
  for (const queryKey of [missingKey(groupId), [averageUrl(groupId)]]) readAgain(queryKey)
}

type AttendanceAverage = Resource<{ attended_percentage?: number | null; event_count?: number | null }>

export const useAttendanceAverage = (groupId: string) =>
  useRead<AttendanceAverage | null>(averageUrl(groupId), { failed: null }).data

export const useHasAttendance = (groupId: string): boolean =>
  useRead(`${myGroupBaseUrl(groupId)}/attendances?filter=completed&per_page=0`).meta['total_count'] > 0

const nothingMissing = { eventIds: [] as string[], count: 0, isDismissed: false }

/** By group: the events that the notice was about, and whether it was closed. */
const dismissals = new RecencyCache<{ eventIds?: string[]; dismissed: boolean }>(
  'group.events.missingAttendanceCount',
  50,
)

async function wasDismissed(groupId: string, eventIds: string[]): Promise<boolean> {
  // An empty list would forget which notice was closed.
  if (eventIds.length === 0) return false
  const stored = await dismissals.get(groupId)
  if (JSON.stringify(stored?.eventIds) === JSON.stringify(eventIds)) return stored?.dismissed === true
  await dismissals.set(groupId, { eventIds, dismissed: false })
  return false
}

/** Until there are others. */
export function dismissMissingAttendance(groupId: string): void {
  const shown = heldData<typeof nothingMissing>(missingKey(groupId))
  if (!shown) return
  changeHeldData<typeof nothingMissing>(missingKey(groupId), (missing) => ({ ...missing, isDismissed: true }))
  dismissals.set(groupId, { eventIds: shown.eventIds, dismissed: true }).catch(() => {})
}

/** Past events whose attendance was never submitted: the ids of the first page, and the count of all. */
export function useMissingAttendance(group: Group) {
  const filter = 'past,attendance_requested,not_canceled,unfinished_attendance_recording'
  const readMissing = async () => {
    const answer = await groupsRequest(`${groupLink(group, 'events')}?filter=${filter}`)
    const eventIds = (answer.data as Resource[]).map(({ id }) => id)
    const isDismissed = await wasDismissed(group.id, eventIds).catch(() => false)
    return { eventIds, count: Number(answer.meta?.total_count ?? 0), isDismissed }
  }
  return useRead({ key: missingKey(group.id), function: readMissing }, { failed: nothingMissing }).data
}

/** What the events tab shows of them to those who may see it. */
export function readsOfReports(group: Group) {
  const { attendances, membership_attendances } = group.attributes.abilities ?? {}
  return [
    ...(attendances?.can_manage ? [reading(useMissingAttendance, group)] : []),
    ...(membership_attendances?.can_read ? [reading(useAttendanceAverage, group.id)] : []),
  ]
}

const reportEvents = (groupId: string) => ({ groupId, limit: maxEventCount })

/** What can begin before the report knows in which order its members come. */
export const readsOfReport = (groupId: string) => [
  reading(useHasAttendance, groupId),
  reading(useEvents, reportEvents(groupId)),
]

const useMembershipAttendances = (groupId: string, span: Span, order: string) =>
  usePages<MembershipAttendance>(
    buildUrl(`${myGroupBaseUrl(groupId)}/membership_attendances`, {
      per_page: membersPerPage,
      ...span,
      include: 'person',
      order,
      'fields[MembershipAttendance]': 'joined_at,attended_count,attendable_count,attended_percentage,person',
      'fields[Person]': 'name,avatar_url',
    }),
  )

export function useGroupAttendanceSummary({
  groupId,
  filterBy,
  orderBy,
}: Record<'groupId' | 'filterBy' | 'orderBy', string>) {
  const events = useEvents(reportEvents(groupId))
  const span = useMemo(() => spanOf(filterBy), [filterBy])
  const pages = useMembershipAttendances(groupId, span, orderBy)
  const { data: attendances } = useGroupAttendancesAsync({
    groupId,
    eventIds: events.map(({ id }) => id),
    personIds: pages.records.flatMap((membership) => relatedId(membership, 'person') ?? []),
  })
  const records = { people: pages.included, events: eventsIn(events, span), attendances }
  // Worked out for the cards that are drawn, not for all that were read.
  const summarize = (membership: MembershipAttendance) => summaryOf(membership, records)
  return { pages, summarize }
}
