import { withTimeZone } from 'datetime-fmt'
import { DateTimeManager } from '@/date-formatting/date_time_manager'
import { inZone, type Moment } from '@/date-formatting/zoned_time'
import type { GroupEvent } from './records'

type AnyEvent = Pick<GroupEvent, 'attributes'>

export function canTakeAttendance({ attributes }: AnyEvent): boolean {
  const status = attributes.attendance_recording_status
  return attributes.abilities?.attendances?.can_manage === true && (status === 'no_recording' || status === 'draft')
}

/** Milliseconds, or NaN for a time that is missing or unreadable. */
export const instantOf = (time: string | null | undefined): number => Date.parse(time ?? '')

const clockLabel = (time: Moment) =>
  time.format(time.minute() === 0 ? DateTimeManager.time_ha() : DateTimeManager.time_h() + DateTimeManager.time_mma())

/**
 * In the event's own zone: "Tuesday, 7pm-8:30pm", or with the date "Tuesday Mar 5, 7pm-8:30pm". A phone whose clock
 * differs is told the zone.
 */
export function eventTimeAttributes({ attributes }: AnyEvent, withDate = false) {
  const { starts_at, ends_at, time_zone } = attributes
  const start = inZone(instantOf(starts_at), time_zone)
  const end = inZone(instantOf(ends_at), time_zone)
  if (!time_zone || !start.isValid() || !end.isValid()) return { time: 'No time set', day: '', month: '' }
  const days = (start.isSame(end, 'day') ? [start] : [start, end]).map((day) =>
    day.format(withDate ? 'dddd MMM D' : 'dddd'),
  )
  return {
    time: withTimeZone(`${days.join(' - ')}, ${clockLabel(start)}-${clockLabel(end)}`, end),
    day: start.format('D'),
    month: start.format('MMM'),
  }
}

interface MergeOptions {
  limit?: number | undefined
  sort?: 'asc' | 'desc' | undefined
  /** The group's own events come page by page, and `hasMore` of them are still to come. */
  paging?: boolean | undefined
  hasMore?: boolean | undefined
}

/** A group's own events and those shared with it, in order. A shared one waits until the own ones before it are there. */
export function mergeEvents<Event extends AnyEvent>(
  groupEvents: readonly Event[],
  crossAppEvents: readonly Event[],
  { limit, sort = 'asc', paging, hasMore }: MergeOptions = {},
): Event[] {
  const place = ({ attributes }: Event) => {
    const start = instantOf(attributes.starts_at)
    return Number.isNaN(start) ? Number.MAX_SAFE_INTEGER : sort === 'asc' ? start : -start
  }
  const cutOff = paging && hasMore ? groupEvents.at(-1) : undefined
  const shared = cutOff ? crossAppEvents.filter((event) => place(event) < place(cutOff)) : crossAppEvents
  const events = [...groupEvents, ...shared]
  if (shared.length > 0) events.sort((a, b) => place(a) - place(b))
  return events.slice(0, limit)
}
