import { date, datetime, time } from 'datetime-fmt'

/** One day, or the first and the last of several. */
export type DateValue = string | readonly [start: string, end: string]

/** "Sunday at 9am" */
export function dayOfWeekAndTimeOfDay({ start, end }: { start: string; end?: string }): string {
  const [weekday] = date(start, end, { style: 'long' }).split(',')
  return `${weekday} at ${time(start, end, {})}`
}

function dateText(value: DateValue, isLive: boolean): string {
  if (typeof value !== 'string') return date(...value, { style: 'long', year: true })
  return isLive ? datetime(value, { style: 'long' }) : date(value, { style: 'long', year: true })
}

/** "Sunday, March 3, 2025 • Ruth Okafor" */
export function dateLine(value: DateValue | null | undefined, speaker: string | null | undefined, isLive: boolean) {
  return [value && dateText(value, isLive), speaker].filter(Boolean).join(' • ')
}
