import { instantOf, wallClockAt } from './wall_clock'

test.each([
  ['UTC', '1990-07-04', '00:00', '1990-07-04T00:00:00.000Z'],
  ['Pacific/Auckland', '2027-01-01', '00:30', '2026-12-31T11:30:00.000Z'],
  ['America/Chicago', '2027-03-14', '01:30', '2027-03-14T07:30:00.000Z'],
  ['America/Chicago', '2027-03-14', '09:00', '2027-03-14T14:00:00.000Z'],
  ['Europe/Berlin', '2027-10-31', '02:30', '2027-10-31T00:30:00.000Z'],
])('in %s, %s at %s is %s', (zone, date, time, instant) => {
  expect(instantOf({ date, time }, zone).toISOString()).toBe(instant)
  expect(wallClockAt(new Date(instant), zone)).toEqual({ date, time })
})

test('a time that the clocks skip is taken an hour later', () => {
  const instant = instantOf({ date: '2027-03-14', time: '02:30' }, 'America/Chicago')
  expect(wallClockAt(instant, 'America/Chicago').time).toBe('03:30')
})
