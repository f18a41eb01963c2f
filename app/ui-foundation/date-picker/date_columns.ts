import { daysInMonth } from '@/date-formatting/calendar_dates'
import { inPhoneZone } from '@/date-formatting/zoned_time'
import type { PickerItem } from '@/platform/pickers/column_picker_props'

/** The year of a date of which only month and day are known. */
export const YEARLESS = 1885
const noYear = 0

export const monthItems: PickerItem[] =
  'January February March April May June July August September October November December'
    .split(' ')
    .map((label, value) => ({ label, value }))

/** What the columns show: the month from 0, and the year 0 when there is none. */
export interface ChosenDay {
  year: number
  month: number
  day: number
}

export interface YearOptions {
  /** Leaves out the entry for "no year". */
  yearDisabled?: boolean | undefined
  /** Offers the years up to 2099, and no entry for "no year". */
  futureYears?: boolean | undefined
  /** False: begins with this year. */
  pastYears?: boolean | undefined
}

/** "YYYY-MM-DD" is that day on this phone. */
export const localDateOf = (date: Date | string | number): Date => inPhoneZone(date).toDate()

export function chosenDayOf(date: Date): ChosenDay {
  const { years, months, date: day } = inPhoneZone(date).toObject()
  return { year: years === YEARLESS || years === YEARLESS - 1 ? noYear : years, month: months, day }
}

export const midnightOf = ({ year, month, day }: ChosenDay): Date =>
  inPhoneZone({ year: year || YEARLESS, month, day }).toDate()

const numbered = (first: number, last: number): PickerItem[] =>
  Array.from({ length: last - first + 1 }, (_, index) => ({ label: String(first + index), value: first + index }))

export function makeDayArray(month: number, year: number, maximum?: Date): PickerItem[] {
  const last = maximum && chosenDayOf(maximum)
  const isLastMonth = last?.year === year && last.month === month
  return numbered(1, isLastMonth ? last.day : daysInMonth({ year: year || YEARLESS, month }))
}

export function makeMonthArray(year: number, maximum?: Date): PickerItem[] {
  const last = maximum && chosenDayOf(maximum)
  return last?.year === year ? monthItems.slice(0, last.month + 1) : monthItems
}

export function makeYearArray({ yearDisabled, futureYears, pastYears }: YearOptions, maximum?: Date): PickerItem[] {
  const thisYear = chosenDayOf(new Date()).year
  const lastYear = maximum ? chosenDayOf(maximum).year : futureYears ? 2099 : thisYear
  const years = numbered(pastYears === false ? thisYear : 1900, lastYear)
  return yearDisabled || futureYears ? years : [...years, { label: '----', value: noYear }]
}

/** A month or a day that its column no longer offers becomes the last one that it does. */
export function fitted({ year, month, day }: ChosenDay, maximum?: Date): ChosenDay {
  const offeredMonth = Math.min(month, makeMonthArray(year, maximum).length - 1)
  return { year, month: offeredMonth, day: Math.min(day, makeDayArray(offeredMonth, year, maximum).length) }
}
