// The editor holds a blockout's own date and time of day as a value of the phone's clock, whatever the two zones are.
// Both ways go by what the clocks show, never by elapsed time: some days have 23 or 25 hours.
import { date } from 'datetime-fmt'
import { inPhoneZone, inZone, phoneZone } from '@/date-formatting/zoned_time'

/** To the minute. */
export function toPhoneClock(instant: string, timeZone: string): Date {
  const shown = inZone(instant, timeZone)
  return new Date(shown.year(), shown.month(), shown.date(), shown.hour(), shown.minute())
}

export const buildISOStringFromDateTime = ({ dateTime, timeZone }: { dateTime: Date; timeZone: string }): string =>
  inZone(inPhoneZone(dateTime).format('YYYY-MM-DDTHH:mm:ss'), timeZone).toISOString()

export function getUpdatedDateTime(value: Date, hours: number, minutes: number, seconds: number): Date {
  const updated = new Date(value)
  updated.setHours(hours, minutes, seconds)
  return updated
}

export const FIRST_MINUTE_OF_DAY = 0
export const LAST_MINUTE_OF_DAY = 1439

export const minuteOfDay = (value: Date) => value.getHours() * 60 + value.getMinutes()

export const longDateOptions = () => ({ style: 'abbreviated-long', year: true, timeZone: phoneZone() }) as const

/** "Sun, Mar 14, 2027" */
export const longDate = (value: Date): string => date(value, longDateOptions())
