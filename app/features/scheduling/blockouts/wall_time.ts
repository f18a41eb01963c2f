// The editor holds a blockout's own date and time of day as a value of the phone's clock, whatever the two zones are.
// Both ways go by what the clocks show, never by elapsed time: some days have 23 or 25 hours.
import { date, time } from 'datetime-fmt'
import { toCalendarDate } from '@/date-formatting/calendar_dates'
import { churchZone, inChurchZone, inPhoneZone, inZone, phoneZone } from '@/date-formatting/zoned_time'

/** To the minute. */
export function toPhoneClock(instant: string, timeZone: string): Date {
  return inPhoneZone(inZone(instant, timeZone).format('YYYY-MM-DDTHH:mm')).toDate()
}

export const buildISOStringFromDateTime = ({ dateTime, timeZone }: { dateTime: Date; timeZone: string }): string =>
  inZone(inPhoneZone(dateTime).format('YYYY-MM-DDTHH:mm:ss'), timeZone).toISOString()

/** Where the clocks go forward at midnight, a day begins at one. */
export const buildISOStringFromDate = ({ dateTime, timeZone }: { dateTime: Date; timeZone: string }): string =>
  inZone(toCalendarDate(inPhoneZone(dateTime)), timeZone).toISOString()

const FIRST_MINUTE_OF_DAY = 0
const LAST_MINUTE_OF_DAY = 1439

/** Counts from where the day begins to its start, and reads the clock at its end: then any day's length will do. */
export function fillsWholeDays(starts_at: string | Date, ends_at: string | Date, timeZone: string): boolean {
  const [start, end] = [inZone(starts_at, timeZone), inZone(ends_at, timeZone)]
  const firstMinute = start.diff(start.clone().startOf('day'), 'minutes')
  return firstMinute === FIRST_MINUTE_OF_DAY && end.hour() * 60 + end.minute() === LAST_MINUTE_OF_DAY
}

export function getUpdatedDateTime(value: Date, hours: number, minutes: number, seconds: number): Date {
  return inPhoneZone(value).set({ hours, minutes, seconds }).toDate()
}

/** What the times are at the church, for a blockout that goes by another clock. */
export function timesAtChurch(start: Date, end: Date, timeZone: string): string | undefined {
  const [from = '', to] = [start, end].map((dateTime) => buildISOStringFromDateTime({ dateTime, timeZone }))
  if (inZone(from, timeZone).utcOffset() === inChurchZone(from).utcOffset()) return undefined
  const [here, there] = [timeZone, churchZone()].map((zone) => time(from, to, { timeZone: zone, showTimeZone: true }))
  return `${here} is ${there} at your church.`
}

export const longDateOptions = () => ({ style: 'abbreviated-long', year: true, timeZone: phoneZone() }) as const

/** "Sun, Mar 14, 2027" */
export const longDate = (value: Date): string => date(value, longDateOptions())
