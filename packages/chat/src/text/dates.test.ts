import { resetGlobalConfiguration, setGlobalConfiguration } from 'datetime-fmt'
import { calculateAge } from '../gate/age_check'
import { formatDatePreview, relativeTime } from './dates'

// The phone is in Berlin, the church in Chicago.
beforeAll(() => {
  setGlobalConfiguration({ timeZone: 'America/Chicago' })
  jest.useFakeTimers({ now: new Date('2026-06-17T15:00:00+02:00') })
})
afterAll(() => {
  resetGlobalConfiguration()
  jest.useRealTimers()
})

test.each([
  ['2026-06-17T09:05:00+02:00', '9:05am'],
  ['2026-06-15T01:00:00+02:00', 'Mon'],
  ['2026-06-13T23:00:00+02:00', 'Jun 13'],
  ['2026-03-05T01:00:00+01:00', 'Mar 5'],
  ['2025-03-05T01:00:00+01:00', '3/5/25'],
  ['2020-12-20T12:00:00+01:00', '12/20/20'],
  [null, ''],
])('a message of %s is dated "%s" by the phone’s clock', (time, text) => {
  expect(formatDatePreview(time)).toBe(text)
})

test.each([
  ['2026-06-17T15:03:00+02:00', 'a few seconds ago'],
  ['2026-06-17T14:55:00+02:00', '5 minutes ago'],
  ['2026-06-16T14:55:00+02:00', '2:55pm'],
])('a message of %s was written "%s"', (time, text) => expect(relativeTime(time)).toBe(text))

test.each([
  ['2013-06-17T23:30:00Z', 13],
  ['2013-06-18T00:00:00Z', 12],
  ['2013-07-01T00:00:00Z', 12],
])('who has picked %s, a day of UTC, is %i', (birthdate, age) => {
  expect(calculateAge(new Date(birthdate))).toBe(age)
})
