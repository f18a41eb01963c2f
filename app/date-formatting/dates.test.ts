import { addDays, dayBefore, daysInMonth, formatCalendarDate, toCalendarDate } from './calendar_dates'
import { ordinalize } from './ordinalize'
import { inChurchZone, inPhoneZone, inZone } from './zoned_time'

const fridayNight = '2027-03-13T02:30:00Z'

test('an instant has the day and the clock of the zone that is named', () => {
  const chicago = inZone(fridayNight, 'America/Chicago')
  expect(toCalendarDate(inZone(chicago, 'Europe/Berlin'))).toBe('2027-03-13')
  expect(inPhoneZone(chicago).hour()).toBe(new Date(fridayNight).getHours())
  expect(chicago.format('YYYY-MM-DD h:mma z')).toBe('2027-03-12 8:30pm CST')
  expect(inChurchZone(fridayNight).format('h:mma z')).toBe('6:30pm PST')
  expect(inZone('2027-03-12 20:30', 'America/Chicago').valueOf()).toBe(Date.parse(fridayNight))
})

test.each([null, '', 'Nowhere/Town'])("the phone's zone takes the place of %p", (zone) => {
  expect(inZone(fridayNight, zone).format()).toBe(inPhoneZone(fridayNight).format())
})

test('calendar dates know months and leap years, and no change of the clocks', () => {
  expect(formatCalendarDate('2027-01-01', 'MMM D, YYYY')).toBe('Jan 1, 2027')
  expect(['2027-01-01', '2028-03-01', '2027-03-15'].map(dayBefore)).toEqual(['2026-12-31', '2028-02-29', '2027-03-14'])
  expect(addDays('2027-11-07', 1)).toBe('2027-11-08')
  expect(['2028-02-01', '2027-02-28', new Date(2027, 3, 1)].map(daysInMonth)).toEqual([29, 28, 30])
})

test('ordinals', () => {
  expect([1, 2, 3, 4, 10, 11, 12, 13, 21, 22, 23, 30, 31].map(ordinalize).join(' ')).toBe(
    '1st 2nd 3rd 4th 10th 11th 12th 13th 21st 22nd 23rd 30th 31st',
  )
})
