// When an event happens, in words. One whose start can't be read has none.
import { date, datetime, time } from 'datetime-fmt'
import type { CalendarDate } from '@/date-formatting/calendar_dates'
import { inZone } from '@/date-formatting/zoned_time'
import { dayOf, isReadable, nowIn, readableEnd } from '../event_zone'
import type { CalendarEvent } from './calendar_records'

const ALL_DAY_EVENT_TEXT = 'All day'

/** With the day under which it stands, an event of several days tells only of that one. */
export function timeText({ attributes }: CalendarEvent, timeZone: string, today?: CalendarDate): string {
  const { starts_at, all_day_event, multi_day_event } = attributes
  const ends_at = readableEnd(attributes.ends_at)
  if (all_day_event) return ALL_DAY_EVENT_TEXT
  if (!isReadable(starts_at)) return ''
  if (!multi_day_event || !today) return time(starts_at, ends_at, { timeZone })
  if (today === dayOf(starts_at, timeZone)) return `Starts ${time(starts_at, { timeZone })}`
  if (ends_at && today === dayOf(ends_at, timeZone)) return `Ends ${time(ends_at, { timeZone })}`
  return ALL_DAY_EVENT_TEXT
}

export function eventOccurrenceText(event: CalendarEvent, timeZone: string): string {
  const { starts_at, ends_at, all_day_event, multi_day_event } = event.attributes
  if (!isReadable(starts_at)) return ''
  const year = inZone(starts_at, timeZone).year() !== nowIn(timeZone).year()
  const options = { style: 'long', year, timeZone } as const
  if (multi_day_event) return (all_day_event ? date : datetime)(starts_at, readableEnd(ends_at), options)
  return `${date(starts_at, options)}, ${timeText(event, timeZone)}`
}
