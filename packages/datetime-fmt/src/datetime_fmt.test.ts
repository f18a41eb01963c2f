/*
 * Compares the texts of the formatting functions with tables, each row holding the expected text
 * and the call that makes it. The first table runs under three church zones and must read the same
 * in all of them. Later tests cover the zone's name, days relative to a fixed now, the order of
 * lists, errors and the global settings. Those settings are shared by all tests, so they are reset
 * after each one.
 */
import { date, dates, datetime, resetGlobalConfiguration, setGlobalConfiguration, time, visualized } from './index.ts'
import moment from './moment.ts'

/**
 * The call is wrapped in a function because tables are built before `beforeEach` runs. Called
 * directly, it would format without the church's zone or the fake clock.
 */
type Case = [expected: string, format: () => string]

// Global settings and fake timers both outlive a test, and would change the texts of the next one.
afterEach(() => {
  resetGlobalConfiguration()
  jest.useRealTimers()
})

// The device stands in Berlin: once in the church's zone, once behind it and once ahead of it.
describe.each(['Europe/Berlin', 'America/Los_Angeles', 'Pacific/Auckland'])('a church in %s', (timeZone) => {
  // The zone's name would differ between the three runs, so it is switched off to let them share
  // one table.
  beforeEach(() => setGlobalConfiguration({ timeZone, showTimeZone: false }))

  // Texts without an offset are read in the church's zone, so 09:00 stays 9am wherever the device
  // is. Ends given in the wrong order are swapped, and a range across New Year shows both years
  // without being asked.
  test.each<Case>([
    ['March 3', () => date('2024-03-03')],
    ['March 3', () => date('2024-03-03T00:00', '2024-03-03T23:59')],
    ['March 3, 2024', () => date('2024-03-03', { year: true })],
    ['March 3, 2024', () => date('2024-03-03', null, { year: true })],
    ['3/3/2024', () => date('2024-03-03', { style: 'short', year: true })],
    ['May 1, 1885', () => date('1885-05-01', { year: true })],
    ['MAR 3', () => visualized('2024-03-03')],

    ['March 3–5', () => date('2024-03-03', '2024-03-05')],
    ['March 3–5', () => date('2024-03-05', '2024-03-03')],
    ['March 3–5, 2024', () => date('2024-03-03', '2024-03-05', { year: true })],
    ['March 30 – April 2', () => date('2024-03-30', '2024-04-02')],
    ['December 30, 2023 – January 2, 2024', () => date('2023-12-30', '2024-01-02')],
    ['March 3, 2023 – March 3, 2024', () => date('2023-03-03', '2024-03-03')],
    ['3/3–3/5', () => date('2024-03-03', '2024-03-05', { style: 'short' })],
    ['12/30/2023–1/2/2024', () => date('2023-12-30', '2024-01-02', { style: 'short' })],
    ['Mar 3–5', () => date('2024-03-03', '2024-03-05', { style: 'abbreviated' })],
    ['Sunday, March 3 – Tuesday, March 5, 2024', () => date('2024-03-03', '2024-03-05', { style: 'long', year: true })],
    ['3–5 March', () => date('2024-03-03', '2024-03-05', { dateFirst: true })],

    ['9am', () => time('2024-03-03T09:00')],
    ['9:30am', () => time('2024-03-03T09:30')],
    ['12pm', () => time('2024-03-03T12:00')],
    ['12am', () => time('2024-03-03')],
    ['9–10:30am', () => time('2024-03-03T09:00', '2024-03-03T10:30')],
    ['11am–1pm', () => time('2024-03-03T11:00', '2024-03-03T13:00')],
    ['1–3pm', () => time('2024-03-03T13:00', '2024-03-03T15:00')],
    ['09:00–10:30', () => time('2024-03-03T09:00', '2024-03-03T10:30', { hour12: false })],

    ['March 3, 9–10am', () => datetime('2024-03-03T09:00', '2024-03-03T10:00')],
    ['March 3, 9am – March 5, 5pm', () => datetime('2024-03-03T09:00', '2024-03-05T17:00')],
    ['March 3, 9am – March 5, 5pm', () => datetime('2024-03-05T17:00', '2024-03-03T09:00')],

    ['March 3–5', () => dates(['2024-03-05', '2024-03-03', '2024-03-04'])],
    ['March 3, 10 & 17', () => dates(['2024-03-03', '2024-03-10', '2024-03-17'])],
    ['3, 10 & 17 March', () => dates(['2024-03-03', '2024-03-10', '2024-03-17'], { dateFirst: true })],
    ['March 24, 31 & April 7', () => dates(['2024-03-24', '2024-03-31', '2024-04-07'])],
    ['March 3 & 10', () => dates(['2024-03-03T09:00', '2024-03-03T11:00', '2024-03-10'])],
    ['December 31, 2023 & January 7, 2024', () => dates(['2023-12-31', '2024-01-07'])],
  ])('%s', (expected, format) => expect(format()).toBe(expected))
})

// The church's zone is Los Angeles here unless a row names another. 17:00Z in January is 9am at
// eight hours behind, and 16:00Z in July is 9am at seven. Rome has the same offset as the device,
// so its name appears only on request, while São Paulo's "-03" gets "UTC" in front.
test.each<Case>([
  ['9am PST', () => time('2024-01-15T09:00')],
  ['9am PDT', () => time('2024-07-15T09:00')],
  ['9am PDT', () => time('2035-07-15T16:00Z')],
  ['9am PST', () => time('2024-01-15T17:00Z')],
  ['9am PST', () => time(new Date('2024-01-15T17:00Z'))],
  ['9–10am PST', () => time('2024-01-15T09:00', moment.utc('2024-01-15T18:00'))],
  ['January 15, 9am – January 16, 5pm PST', () => datetime('2024-01-15T09:00', '2024-01-16T17:00')],
  ['9am UTC-03', () => time('2024-01-15T09:00', { timeZone: 'America/Sao_Paulo' })],
  ['9am', () => time('2024-01-15T09:00', { showTimeZone: false })],
  ['9am', () => time('2024-01-15T09:00', { timeZone: 'Europe/Rome' })],
  ['9am CET', () => time('2024-01-15T09:00', { timeZone: 'Europe/Rome', showTimeZone: true })],
])('on a device in Berlin: %s', (expected, format) => expect(format()).toBe(expected))

describe('relative to now', () => {
  // Sunday evening in Los Angeles, already Monday on the device.
  beforeEach(() => jest.useFakeTimers({ now: new Date('2024-03-04T05:00Z') }))
  // The device is in another zone than the church, so the times would otherwise end in "PST".
  const relative = { style: 'relative', showTimeZone: false } as const
  // `date` writes today as a clock time with its minutes, "9:00am", whereas `datetime` leaves the
  // date out and shortens the time to "9am".
  const short = { style: 'relative-short', showTimeZone: false } as const

  // Today is Sunday, March 3. March 9 is six days ahead and still goes by its weekday; March 10 is
  // seven ahead and gets its full date. February 25 at 11pm is less than seven times 24 hours ago,
  // but seven calendar days back, so it gets its full date too.
  test.each<Case>([
    ['Today at 9am', () => datetime('2024-03-03T09:00', relative)],
    ['Tomorrow', () => date('2024-03-04', relative)],
    ['Yesterday', () => date('2024-03-02', relative)],
    ['This Wednesday', () => date('2024-03-06', relative)],
    ['Thursday', () => date('2024-02-29', relative)],
    ['This Saturday at 11pm', () => datetime('2024-03-09T23:00', relative)],
    ['Sunday, March 10 at 9am', () => datetime('2024-03-10T09:00', relative)],
    ['Monday, March 11 at 9am', () => datetime('2024-03-11T09:00', relative)],
    ['Sunday, February 25 at 11pm', () => datetime('2024-02-25T23:00', relative)],
    ['Saturday, June 1', () => date('2024-06-01', relative)],
    ['June 1, 2022', () => date('2022-06-01', relative)],
    ['June 1, 2022', () => date('2022-06-01', { ...relative, year: true })],
    ['Today', () => date('2022-06-01', { ...relative, anchorDate: '2022-06-01T12:00' })],
    ['9:00am', () => date('2024-03-03T09:00', short)],
    ['9am', () => datetime('2024-03-03T09:00', short)],
    ['Mon at 9am', () => datetime('2024-03-04T09:00', short)],
    ['1 Jun', () => date('2024-06-01', { ...short, dateFirst: true })],
    ['March 3', () => dates([])],
  ])('%s', (expected, format) => expect(format()).toBe(expected))
})

test('dates are put in order by time, whatever their form, and the list stays as it was', () => {
  // As texts these would order by the name of the weekday.
  const list = [new Date('2024-03-05T20:00Z'), '2024-03-04T09:00', new Date('2024-03-03T20:00Z')]
  // Sorting a frozen array in place throws, so this passes only while `dates` sorts a copy.
  expect(dates(Object.freeze(list))).toBe('March 3–5')
})

test('refuses what it cannot format', () => {
  // The days are a week apart on purpose: days in a row would be written as a range before the
  // check for relative styles is reached.
  const spread = ['2024-03-24', '2024-03-31', '2024-04-07']
  expect(() => dates(spread, { style: 'relative' })).toThrow('Relative dates are only implemented for a single date.')
  // The cast removes the parameter types, so that the surplus argument gets as far as the check at
  // run time.
  const untypedDate = date as (...args: unknown[]) => string
  expect(() => untypedDate('2024-03-03', null, {}, {})).toThrow('How did this happen?')
})

test('a church sets only what it knows, and the next one starts from the defaults', () => {
  setGlobalConfiguration({ dateFirst: true, timeZone: 'Europe/Berlin' })
  setGlobalConfiguration({ hour12: false, timeZone: null })
  setGlobalConfiguration(undefined)
  // `dateFirst` has survived the later calls, and `null` has not cleared Berlin: in Los Angeles
  // the text would end in "PST".
  expect(datetime('2024-03-03T09:00')).toBe('3 March, 09:00')
  resetGlobalConfiguration()
  expect(datetime('2024-03-03T09:00')).toBe('March 3, 9am PST')
})
