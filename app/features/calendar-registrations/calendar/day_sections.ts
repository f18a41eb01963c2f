import { addDays, type CalendarDate, formatCalendarDate } from '@/date-formatting/calendar_dates'
import { dayOf, isReadable } from '../event_zone'
import { sortedBy } from '../records'
import type { CalendarEvent } from './calendar_records'

export const MONTH_PATTERN = 'MMMM YYYY'

export type SectionEntry =
  | { kind: 'month'; key: string; navTitle: string }
  | { kind: 'day'; key: CalendarDate; navTitle: string }
  | { kind: 'event'; key: string; navTitle: string; event: CalendarEvent; today: CalendarDate }

interface SectionSettings {
  timezone: string
  today: CalendarDate
  /** Days that further pages will fill are not begun by a long event alone. */
  hasMore: boolean
  /** An event of several days stands under its next one only. */
  once: boolean
}

interface Span {
  event: CalendarEvent
  first: CalendarDate
  last: CalendarDate
}

/** An end that is mistyped by centuries must not stop the app. */
const LONGEST_SPREAD = 731

function spanOf(event: CalendarEvent, timezone: string): Span[] {
  const { starts_at, ends_at } = event.attributes
  if (!isReadable(starts_at)) return []
  const first = dayOf(starts_at, timezone)
  const endsLater = isReadable(ends_at) && Date.parse(ends_at) > Date.parse(starts_at)
  return [{ event, first, last: endsLater ? dayOf(ends_at, timezone) : first }]
}

function daysOf({ event, first, last }: Span, limit: CalendarDate, { today, once }: SectionSettings): CalendarDate[] {
  if (!event.attributes.multi_day_event) return [first]
  const most = once ? 1 : LONGEST_SPREAD
  const days: CalendarDate[] = []
  for (let day = first < today ? today : first; day <= last && day <= limit; day = addDays(day, 1)) {
    if (days.push(day) === most) break
  }
  return days
}

/** What fills the day comes first, then what ends on it, then what begins. */
function runOf({ event: { attributes }, first, last }: Span, day: CalendarDate): string {
  if (attributes.all_day_event) return '1'
  if (!attributes.multi_day_event || day === first) return '3'
  return day === last ? '2' : '1'
}

function entriesOfDay(day: CalendarDate, spans: Span[], navTitle: string): SectionEntry[] {
  const ordered = sortedBy(
    spans,
    (span) => runOf(span, day),
    ({ event }) => event.attributes.starts_at,
    ({ event }) => event.attributes.ends_at,
    ({ event }) => event.attributes.name,
  )
  return [
    { kind: 'day', key: day, navTitle },
    ...ordered.map(({ event }) => ({ kind: 'event', key: `${day} ${event.id}`, navTitle, event, today: day }) as const),
  ]
}

/** Months, days and events in one flat list, in the order in which they are shown. */
export function daySections(events: readonly CalendarEvent[], settings: SectionSettings): SectionEntry[] {
  const spans = events.flatMap((event) => spanOf(event, settings.timezone))
  const ends = spans.map(({ last }) => last)
  const limit = (settings.hasMore ? ends : ends.sort()).at(-1) ?? settings.today

  const byDay = new Map<CalendarDate, Span[]>()
  for (const span of spans) {
    for (const day of daysOf(span, limit, settings)) byDay.set(day, [...(byDay.get(day) ?? []), span])
  }

  const entries: SectionEntry[] = []
  let month = ''
  let navTitle = ''
  for (const [day, ofDay] of sortedBy([...byDay], ([day]) => day)) {
    if (!month || !day.startsWith(month)) {
      month = day.slice(0, 'YYYY-MM'.length)
      navTitle = formatCalendarDate(day, MONTH_PATTERN)
      entries.push({ kind: 'month', key: navTitle, navTitle })
    }
    entries.push(...entriesOfDay(day, ofDay, navTitle))
  }
  return entries
}
