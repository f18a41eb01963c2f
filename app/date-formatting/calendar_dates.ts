import { inPhoneZone, type Moment, type MomentInput, withoutZone } from './zoned_time'

/** "YYYY-MM-DD": the same day everywhere, such as a birthday. Handed on as text, and compared as text. */
export type CalendarDate = string

/** The day that the value's own zone has. */
export const toCalendarDate = (time: Moment): CalendarDate => time.format('YYYY-MM-DD')

/** By a pattern of the date library, such as those of `DateTimeManager`. */
export const formatCalendarDate = (day: CalendarDate, pattern: string): string => withoutZone(day).format(pattern)

export const addDays = (day: CalendarDate, days: number): CalendarDate =>
  toCalendarDate(withoutZone(day).add(days, 'days'))

export const dayBefore = (day: CalendarDate): CalendarDate => addDays(day, -1)

/** Of a calendar date's month, or of the month that an instant has on the phone. */
export const daysInMonth = (date: MomentInput): number => inPhoneZone(date).daysInMonth()
