import { chosenDayOf, fitted, localDateOf, makeYearArray, midnightOf } from './date_columns'

const maximum = new Date(2028, 5, 15)

test.each([
  ['31 April', { year: 2024, month: 3, day: 31 }, '2024-04-30'],
  ['29 February of a leap year', { year: 2024, month: 1, day: 29 }, '2024-02-29'],
  ['29 February of another', { year: 2023, month: 1, day: 29 }, '2023-02-28'],
  ['29 February without a year', { year: 0, month: 1, day: 29 }, '1885-02-28'],
  ['a day after the maximum', { year: 2028, month: 11, day: 20 }, '2028-06-15'],
])('%s becomes a day that exists and is allowed', (_what, chosen, day) => {
  expect(midnightOf(fitted(chosen, maximum))).toEqual(localDateOf(day))
})

test.each([
  ['1990-07-04', 1990],
  ['1885-07-04', 0],
  ['1884-07-04', 0],
])('%s shows as 4 July of the year %d', (text, year) => {
  expect(chosenDayOf(localDateOf(text))).toEqual({ year, month: 6, day: 4 })
})

const thisYear = String(new Date().getFullYear())

test.each([
  [{}, undefined, '1900', '----'],
  [{ yearDisabled: true }, undefined, '1900', thisYear],
  [{ futureYears: true, pastYears: false }, undefined, thisYear, '2099'],
  [{ futureYears: true }, maximum, '1900', '2028'],
])('with %j and the maximum %p the years run from %s to %s', (options, latest, first, last) => {
  const years = makeYearArray(options, latest)
  expect([years[0]?.label, years.at(-1)?.label]).toEqual([first, last])
})
