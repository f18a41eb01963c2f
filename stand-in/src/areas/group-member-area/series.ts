// The days of a repeating event. All are clock times of the church, counted as if they were UTC.
import { wholeDay } from '../../frame/wall_time.ts'

export interface Repeating {
  frequency_name?: string
  last_occurrence_date?: string
  week_count?: string[]
}

function isInWeeks(day: Date, weeks: string[]): boolean {
  const isLast = new Date(day.getTime() + 7 * wholeDay).getUTCMonth() !== day.getUTCMonth()
  return weeks.includes(String(Math.ceil(day.getUTCDate() / 7))) || (isLast && weeks.includes('-1'))
}

/** How many days after the first each further occurrence lies; two years at most. */
export function laterOccurrences(
  start: number,
  { frequency_name = '', last_occurrence_date, week_count = [] }: Repeating,
): number[] {
  const first = new Date(start)
  const rules: Record<string, (day: Date, days: number) => boolean> = {
    daily: () => true,
    weekday: (day) => day.getUTCDay() % 6 !== 0,
    weekly: (_day, days) => days % 7 === 0,
    biweekly: (_day, days) => days % 14 === 0,
    monthly_on_weekday: (day, days) => days % 7 === 0 && isInWeeks(day, week_count),
    monthly_on_day: (day) => day.getUTCDate() === first.getUTCDate(),
    yearly: (day) => day.getUTCDate() === first.getUTCDate() && day.getUTCMonth() === first.getUTCMonth(),
  }
  const end = Date.parse(`${last_occurrence_date}T23:59:59Z`)
  return Array.from({ length: 731 }, (_, index) => index + 1).filter((days) => {
    const time = start + days * wholeDay
    return time <= end && rules[frequency_name]?.(new Date(time), days)
  })
}
