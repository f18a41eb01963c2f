import { type Resource, relatedId } from '@/core-services/requests/json_api'
import { type CalendarDate, toCalendarDate } from '@/date-formatting/calendar_dates'
import { DateTimeManager } from '@/date-formatting/date_time_manager'
import { inChurchZone } from '@/date-formatting/zoned_time'
import {
  type Attendance,
  type AttendancePill,
  attendanceState,
  formatEventDate,
  type GroupEvent,
  instantOf,
  maxEventCount,
} from '@/features/group-discovery'
import type { Option } from '../parts/option_list_modal'

type Options = readonly [Option, ...Option[]]

export const filterOptions: Options = [
  { title: 'Last 8 events', value: 'last_8' },
  { title: 'Last month', value: 'last_1_month' },
  { title: 'Last 3 months', value: 'last_3_months' },
  { title: 'Last 6 Months', value: 'last_6_months' },
  { title: 'All events', value: 'all' },
]

export const orderOptions: Options = [
  { title: 'Activity (Recently missed)', value: 'attended_percentage' },
  { title: 'First name', value: 'first_name' },
  { title: 'Last name', value: 'last_name' },
]

/** The first for whatever else the storage holds. */
export const knownOption = (options: Options, stored: Option | null): Option =>
  options.find(({ value }) => value === stored?.value) ?? options[0]

/** As the service is asked for it. */
export type Span = { filter?: 'by_event_count' | 'by_time'; event_count?: number; after?: CalendarDate }

export function spanOf(filterBy: string): Span {
  if (filterBy === 'last_8') return { filter: 'by_event_count', event_count: maxEventCount }
  const months = /^last_(\d)_month/.exec(filterBy)?.[1]
  return months ? { filter: 'by_time', after: toCalendarDate(inChurchZone().subtract(Number(months), 'months')) } : {}
}

export const eventsIn = (events: GroupEvent[], { after = '', event_count }: Span): GroupEvent[] =>
  events.filter(({ attributes }) => (attributes.starts_at ?? '') >= after).slice(0, event_count)

export type MembershipAttendance = Resource<{
  joined_at?: string | null
  attended_count?: number
  attendable_count?: number
  attended_percentage?: number
}>

export interface MemberSummary {
  id: string
  name: string
  avatarUrl: string | undefined
  /** Only for somebody who joined during the span. */
  joined: string | undefined
  rate: { attended: number; outOf: number; percentage: number }
  pills: AttendancePill[]
}

interface ReportRecords {
  people: Resource[]
  /** The newest first. */
  events: GroupEvent[]
  attendances: Attendance[]
}

export function summaryOf(
  membership: MembershipAttendance,
  { people, events, attendances }: ReportRecords,
): MemberSummary {
  const { joined_at, attended_count = 0, attendable_count = 0, attended_percentage = 0 } = membership.attributes
  const personId = relatedId(membership, 'person')
  const person = people.find(({ id }) => id === personId)?.attributes
  const marks = attendances.filter((mark) => relatedId(mark, 'person') === personId)
  const joinedDuring = instantOf(joined_at) >= instantOf(events.at(-1)?.attributes.starts_at)
  const joinedOn = inChurchZone(instantOf(joined_at))
  return {
    id: membership.id,
    name: person?.['name'] ?? 'Unknown',
    avatarUrl: person?.['avatar_url'] ?? undefined,
    joined: joinedDuring
      ? joinedOn.format(DateTimeManager.dateMMDD() + (joinedOn.isSame(Date.now(), 'year') ? '' : '/YY'))
      : undefined,
    rate: { attended: attended_count, outOf: attendable_count, percentage: attended_percentage },
    pills: events.map(({ id, attributes: { starts_at, attendance_recording_status } }) => {
      const attended = marks.find((mark) => relatedId(mark, 'event') === id)?.attributes.attended
      return {
        state: attendanceState(attendance_recording_status, attended, joined_at, starts_at),
        label: formatEventDate(starts_at),
      }
    }),
  }
}
