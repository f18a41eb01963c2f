import { newBlockout } from './blockout'
import {
  type BlockoutValues,
  createAttributes,
  recurrenceOf,
  valuesOf,
  withAllDay,
  withEnd,
  withStart,
} from './blockout_values'
import { DEFAULT_RECURRENCE, generateRecurrenceDescription, getIntervalOptions, withPeriod } from './recurrence'

const chicago = 'America/Chicago'
jest.useFakeTimers({ now: new Date('2027-03-09T23:30:00-06:00') })

/** On the phone's clock, which is in Berlin. */
const at = (text: string) => new Date(`2027-${text}`)
const fresh = () => valuesOf(newBlockout(chicago))
const timed = () => withAllDay(fresh(), false)

test.each<[string, () => BlockoutValues, string, string, boolean]>([
  ["the church's today", fresh, '03-09T06:00:00', '03-10T05:59:00', true],
  ['a day of 23 hours', () => withStart(fresh(), at('03-14T00:00')), '03-14T06:00:00', '03-15T04:59:59', true],
  ['a day of 25 hours', () => withStart(fresh(), at('11-07T00:00')), '11-07T05:00:00', '11-08T05:59:59', true],
  ["the phone's own short day", () => withStart(fresh(), at('03-28T00:00')), '03-28T05:00:00', '03-29T04:59:59', true],
  ['9:30 until the evening', () => withStart(timed(), at('03-14T09:30')), '03-14T14:30:00', '03-15T04:59:59', false],
  ['an earlier day', () => withStart(fresh(), at('03-07T00:00')), '03-07T06:00:00', '03-08T05:59:59', true],
  ['an end before the start', () => withEnd(timed(), at('03-08T12:00')), '03-09T06:00:00', '03-10T05:59:00', true],
  [
    'hours made a whole day',
    () => withAllDay(withStart(timed(), at('03-10T09:30')), true),
    '03-10T06:00:00',
    '03-11T05:59:59',
    true,
  ],
])('%s is sent by the clock, and read back the same', (_, make, start, end, isAllDay) => {
  const values = make()
  const { starts_at, ends_at } = createAttributes(values, chicago)
  expect([starts_at, ends_at]).toEqual([`2027-${start}.000Z`, `2027-${end}.000Z`])
  const reopened = valuesOf({ ...newBlockout(chicago), starts_at, ends_at })
  expect(reopened.start).toEqual(values.start)
  expect(reopened.isAllDay).toBe(isAllDay)
})

test.each([
  ['03-16T14:00', '03-16T15:30'],
  ['03-12T14:00', '03-12T15:30'],
  // The phone's clock skips an hour that night.
  ['03-27T23:00', '03-28T00:30'],
  ['03-28T01:30', '03-28T03:00'],
])('an hour and a half from %s on ends at %s', (start, end) => {
  const dentist = withEnd(withStart(timed(), at('03-15T14:00')), at('03-15T15:30'))
  expect(withStart(dentist, at(start)).end).toEqual(at(end))
})

test.each([
  ['07-10T00:00', '07-25T23:59:59'],
  ['07-25T00:00', '07-25T23:59:59'],
  ['08-02T00:00', '08-02T23:59:59'],
])('holidays until July 25 that begin on %s end on %s', (start, end) => {
  const holidays = withEnd(fresh(), at('07-25T23:59:59'))
  expect(withStart(holidays, at(start)).end).toEqual(at(end))
})

test.each([
  ['03-27T00:00', '03-28T23:59'],
  ['03-19T00:00', '03-21T23:59'],
  ['03-20T09:30', '03-21T23:59'],
])('a weekend away that begins on %s instead ends on %s', (start, end) => {
  const weekend = withEnd(withStart(fresh(), at('03-20T00:00')), at('03-21T00:00'))
  const stored = valuesOf({
    ...newBlockout(chicago),
    ...createAttributes(weekend, chicago),
    stored: { id: '1', blockoutId: '2' },
  })
  for (const values of [weekend, stored, withStart(stored, at('03-20T08:00'))]) {
    expect(withStart(values, at(start)).end.toISOString().slice(0, 16)).toBe(at(end).toISOString().slice(0, 16))
  }
})

const starts = (text: string) => (values: BlockoutValues) => withStart(values, at(text))
const ends = (text: string) => (values: BlockoutValues) => withEnd(values, at(text))
const weekend = [starts('03-20T00:00'), ends('03-21T00:00')]
const fromFridayOn = [starts('03-19T18:00'), ends('03-21T12:00')]

test.each([
  ['a morning whose end was chosen first', timed, [ends('03-09T12:00'), starts('03-12T00:00')], '03-12T12:00'],
  [
    'an afternoon, by way of the morning',
    timed,
    [ends('03-09T17:00'), starts('03-09T02:00'), starts('03-09T14:00')],
    '03-09T17:00',
  ],
  [
    'that afternoon on another day',
    timed,
    [ends('03-09T17:00'), starts('03-09T14:00'), starts('03-07T14:00')],
    '03-07T17:00',
  ],
  ['a weekend that was put back', fresh, [...weekend, starts('03-27T00:00'), starts('03-20T00:00')], '03-21T23:59'],
  [
    'a weekend, by way of another day',
    fresh,
    [...weekend, starts('03-02T00:00'), starts('03-27T00:00')],
    '03-28T23:59',
  ],
  [
    'days whose hour is picked after the day',
    timed,
    [...fromFridayOn, starts('03-26T18:00'), starts('03-26T10:00')],
    '03-28T12:00',
  ],
  [
    'days of which the last is left',
    timed,
    [...fromFridayOn, starts('03-21T12:00'), starts('03-21T08:00')],
    '03-21T12:00',
  ],
])('%s: the end follows from the start, not from the way there', (_what, begin, choices, end) => {
  const values = choices.reduce((held, choose) => choose(held), begin())
  expect(values.end.toISOString().slice(0, 16)).toBe(at(end).toISOString().slice(0, 16))
})

test('a day without a midnight, for the phone or for the church, is still a whole one', () => {
  const santiago = 'America/Santiago'
  const day = { starts_at: '2027-09-05T04:00:00.000Z', ends_at: '2027-09-06T02:59:59.000Z' }
  // What a phone there makes of it, and of a date that is picked.
  const held = withStart(fresh(), at('09-05T01:00'))
  expect(createAttributes(held, santiago)).toMatchObject(day)
  expect(valuesOf({ ...newBlockout(santiago), ...day }).isAllDay).toBe(true)
})

test('a new start resets the monthly day, and takes the end of the repetition along', () => {
  const monthly = { ...withPeriod(DEFAULT_RECURRENCE, 'monthly'), interval: 'week_of_month_last' }
  const moved = withStart({ ...fresh(), recurrence: { ...monthly, until: at('03-23T23:59') } }, at('04-06T00:00'))
  expect(createAttributes(moved, chicago)).toMatchObject({
    repeat_interval: 'exact_day_of_month',
    repeat_until: '2027-04-06',
  })
  expect(generateRecurrenceDescription({ ...recurrenceOf(moved), frequency: 'every_2' }, moved.start, moved.end)).toBe(
    'Every two months on the 6th day until Tue, Apr 6, 2027',
  )
  // Chosen by mistake, and corrected.
  expect(createAttributes(withStart(moved, at('03-09T00:00')), chicago).repeat_until).toBe('2027-03-23')
})

test.each([
  ['03-02', '03-02', ['on the 2nd day', 'on the 1st Tuesday']],
  ['03-24', '03-24', ['on the 24th day', 'on the 4th Wednesday']],
  ['02-22', '02-22', ['on the 22nd day', 'on the 4th Monday', 'on the last Monday']],
  ['03-30', '04-01', ['from the 30th to the 1st', 'on the last Tuesday']],
])('monthly from %s to %s', (start, end, texts) => {
  expect(getIntervalOptions(at(`${start}T00:00`), at(`${end}T23:59`)).map(({ text }) => text)).toEqual(texts)
})
