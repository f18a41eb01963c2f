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

/** "YYYY-MM-DD" is that day on this phone: `Date` would take it for midnight in UTC, the day before in America. */
export const localDateOf = (date: Date | string | number): Date =>
  new Date(typeof date === 'string' && /^\d{4}-\d\d-\d\d$/.test(date) ? `${date}T00:00:00` : date)

export function chosenDayOf(date: Date): ChosenDay {
  const year = date.getFullYear()
  return {
    year: year === YEARLESS || year === YEARLESS - 1 ? noYear : year,
    month: date.getMonth(),
    day: date.getDate(),
  }
}

export const midnightOf = ({ year, month, day }: ChosenDay) => new Date(year || YEARLESS, month, day)

const numbered = (first: number, last: number): PickerItem[] =>
  Array.from({ length: last - first + 1 }, (_, index) => ({ label: String(first + index), value: first + index }))

export function makeDayArray(month: number, year: number, maximum?: Date): PickerItem[] {
  const isLastMonth = maximum?.getFullYear() === year && maximum.getMonth() === month
  return numbered(1, (isLastMonth ? maximum : midnightOf({ year, month: month + 1, day: 0 })).getDate())
}

export const makeMonthArray = (year: number, maximum?: Date): PickerItem[] =>
  maximum?.getFullYear() === year ? monthItems.slice(0, maximum.getMonth() + 1) : monthItems

export function makeYearArray({ yearDisabled, futureYears, pastYears }: YearOptions, maximum?: Date): PickerItem[] {
  const thisYear = new Date().getFullYear()
  const years = numbered(
    pastYears === false ? thisYear : 1900,
    maximum?.getFullYear() ?? (futureYears ? 2099 : thisYear),
  )
  return yearDisabled || futureYears ? years : [...years, { label: '----', value: noYear }]
}

/** A month or a day that its column no longer offers becomes the last one that it does. */
export function fitted({ year, month, day }: ChosenDay, maximum?: Date): ChosenDay {
  const offeredMonth = Math.min(month, makeMonthArray(year, maximum).length - 1)
  return { year, month: offeredMonth, day: Math.min(day, makeDayArray(offeredMonth, year, maximum).length) }
}
