import { date } from 'datetime-fmt'
import { type CalendarDate, toCalendarDate } from '@/date-formatting/calendar_dates'
import { inPhoneZone, withoutZone } from '@/date-formatting/zoned_time'
import { YEARLESS } from '@/ui-foundation/date-picker/date_columns'

export const isStoredDate = (text: string | null | undefined): text is CalendarDate =>
  !!text && /^\d{4}-\d\d-\d\d$/.test(text) && withoutZone(text).isValid()

export const hasNoYear = (day: CalendarDate) => day.startsWith(`${YEARLESS}-`)

/** The day that this phone has at that time. */
export const storedDateOf = (time: Date): CalendarDate => toCalendarDate(inPhoneZone(time))

/** What is no date shows as it is stored. */
export const formattedDateWithOptionalYear = (day: string): string =>
  isStoredDate(day) ? date(day, { year: !hasNoYear(day) }) : day

/** The day that a custom field's text means. Churches have imported theirs in many forms. */
export function readDateText(text: string): CalendarDate | null {
  const [, first = '', second = '', year] = /^(\d\d)\/(\d\d)\/(\d{4})$/.exec(text) ?? []
  const day = year ? (Number(first) > 12 ? `${year}-${second}-${first}` : `${year}-${first}-${second}`) : text
  if (/^\d{4}-\d\d-\d\d$/.test(day)) return isStoredDate(day) ? day : null
  const parsed = new Date(text)
  return Number.isNaN(parsed.getTime()) ? null : storedDateOf(parsed)
}
