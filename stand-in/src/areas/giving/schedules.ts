// When recurring gifts are due.

import { Refusal } from '../../frame/answers.ts'
import { churchTime } from '../../frame/church_time.ts'
import { wholeDay } from '../../frame/wall_time.ts'
import type { World } from '../../frame/world.ts'

type DayInMonth = { day_in_month: { day: number } }

/**
 * The key that is present tells the kind of schedule. The type itself would allow several or none,
 * so input from outside goes through `checkedSchedule`.
 */
export interface Schedule extends Partial<DayInMonth> {
  weekday?: { weekday: number }
  biweekly?: { weekday: number; start_after?: string }
  union?: DayInMonth[]
}

/**
 * The order matters: the position is the number that `getUTCDay` gives, with Sunday as 0.
 */
const weekdays = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday']
/**
 * Stops at 28, the last day that every month has, so no month is skipped.
 */
const days = Array.from({ length: 28 }, (_, index) => index + 1)
/**
 * 1, 2 and 3 choose their ending by the last digit, so 22 gives "22nd". 11 to 13 are kept out of
 * that, and whatever finds no ending gets "th".
 */
const ordinal = (day: number) => `${day}${(day < 11 || day > 13 ? ['th', 'st', 'nd', 'rd'][day % 10] : '') || 'th'}`

export const twiceMonthly = (...twoDays: number[]): Schedule => ({
  union: twoDays.map((day) => ({ day_in_month: { day } })),
})

export const scheduleTables = {
  human_names_to_frequencies: {
    Weekly: 'weekly',
    'Every other week': 'biweekly',
    Monthly: 'monthly',
    'Twice-Monthly': 'twice-monthly',
  },
  schedule_types_to_frequencies: {
    weekday: 'weekly',
    biweekly: 'biweekly',
    day_in_month: 'monthly',
    union: 'twice-monthly',
  },
  weekdays: Object.fromEntries(weekdays.map((name, value) => [name, value])),
  days: Object.fromEntries(days.map((day) => [ordinal(day), day])),
  twice_monthly_options: { '1st & 15th': twiceMonthly(1, 15), '5th & 20th': twiceMonthly(5, 20) },
}

const weekdayOf = ({ weekday, biweekly }: Schedule) => (weekday ?? biweekly)?.weekday
/**
 * One day for a monthly schedule, those of the union for a twice-monthly one, and an empty list
 * for a weekly one.
 */
const daysOf = (schedule: Schedule) => (schedule.union ?? [schedule]).flatMap((one) => one.day_in_month?.day ?? [])

/**
 * Passes one day from 1 to 28, a union of exactly two such days, or a weekday from 0 to 6. Nothing
 * given, weekday 7 or day 31 is refused with 422. What passes is returned unchanged.
 */
export function checkedSchedule(given: unknown): Schedule {
  const schedule = (given ?? {}) as Schedule
  const monthDays = daysOf(schedule)
  const isMonthly = monthDays.length === (schedule.union ? 2 : 1) && monthDays.every((day) => days.includes(day))
  // No array element stands at -1, so a missing weekday fails the same lookup as one out of range.
  if (!isMonthly && !weekdays[weekdayOf(schedule) ?? -1]) throw new Refusal(422, 'is not valid', 'schedule')
  return schedule
}

/**
 * A union of 1 and 15 reads "Twice-Monthly on the 1st & 15th", and a biweekly weekday 2 reads
 * "Biweekly on Tuesday".
 */
export function humanizedSchedule(schedule: Schedule): string {
  const weekday = weekdays[weekdayOf(schedule) ?? -1]
  if (weekday) return `${schedule.biweekly ? 'Biweekly' : 'Weekly'} on ${weekday}`
  return `${schedule.union ? 'Twice-Monthly' : 'Monthly'} on the ${daysOf(schedule).map(ordinal).join(' & ')}`
}

/** The next twelve days after the church's today on which such a gift can begin. Every other week can in any week. */
export function startDates(world: World, church: string, schedule: Schedule): string[] {
  // Only the date is kept. It parses as midnight UTC, so adding whole days and reading UTC fields
  // can't slip over a clock change.
  const today = Date.parse(churchTime(world, church, 0, '12:00').slice(0, 10))
  // Begins with tomorrow. 370 days are more than a year, so even a monthly schedule finds its
  // twelve dates.
  return Array.from({ length: 370 }, (_, index) => new Date(today + (index + 1) * wholeDay))
    .filter((day) => day.getUTCDay() === weekdayOf(schedule) || daysOf(schedule).includes(day.getUTCDate()))
    .slice(0, 12)
    .map((day) => day.toISOString().slice(0, 10))
}
