import { resetGlobalConfiguration, setGlobalConfiguration } from 'datetime-fmt'
import { PersonStore } from '@/core-services/session/person_store'
import {
  activityDateName,
  blockoutTitle,
  bookmarkTitle,
  eventTitle,
  registrationTitle,
  requestHeading,
  splitTeamTimes,
} from './feed_texts'

const chicago = 'America/Chicago'

beforeAll(() => {
  jest.useFakeTimers({ now: new Date('2027-03-09T10:00:00-06:00') })
  setGlobalConfiguration({ timeZone: chicago })
})
afterAll(() => {
  jest.useRealTimers()
  resetGlobalConfiguration()
})

const span = { starts_at: '2027-03-10T09:00:00-06:00', ends_at: '2027-03-12T17:00:00-06:00' }

test.each([
  [1, 1, false, '9am–5pm CST Retreat', '9am–5pm CST Blockout'],
  [1, 3, false, '9am CST Retreat', 'Blockout (from 9am CST)'],
  [2, 3, false, 'Retreat', 'Blockout (all day)'],
  [3, 3, false, 'Retreat (until 5pm CST)', 'Blockout (until 5pm CST)'],
  [3, 3, true, 'Retreat (all day)', 'Blockout (all day)'],
])('on a phone in another zone, day %i of %i (all day: %s)', (day, total_days, allDay, asEvent, asBlockout) => {
  const item = { ...span, day, total_days }
  expect(eventTitle({ ...item, name: 'Retreat', is_all_day: allDay })).toBe(asEvent)
  expect(registrationTitle({ ...item, signup_name: 'Retreat', all_day: allDay })).toBe(asEvent)
  expect(bookmarkTitle({ ...item, event_name: 'Retreat', all_day: allDay })).toBe(asEvent)
  expect(blockoutTitle({ ...item, is_all_day: allDay })).toBe(asBlockout)
})

test.each([
  [span, chicago, /March 10.+12$/],
  [span, 'Europe/Berlin', /March 10$/],
  [{ starts_at: '2028-02-01T09:00:00-06:00', ends_at: '2028-02-01T17:00:00-06:00' }, chicago, /February 1, 2028$/],
])('the heading of %j that ends in %s', (dates, ends_at_time_zone, heading) => {
  expect(activityDateName({ ...dates, starts_at_time_zone: chicago, ends_at_time_zone })).toMatch(heading)
})

test('a request is headed by its first and last date', () => {
  const title_dates = ['2027-03-13T18:00:00-06:00', '2027-03-14T09:00:00-05:00', '2027-03-15T09:00:00-05:00']
  expect(requestHeading({ title_dates })).toBe('March 13–15')
  expect(requestHeading({})).toBe('')
})

test('only a split team lists its times, each once', () => {
  const service_times = ['2027-03-14T09:00:00-05:00', '2027-03-15T09:00:00-05:00', '2027-03-15T11:00:00-05:00']
  const schedule = { id: '1', display_name: 'Drums', service_times }
  expect(splitTeamTimes({ ...schedule, is_split_team: true })).toEqual(['9am CDT', '11am CDT'])
  expect(splitTeamTimes(schedule)).toEqual([])
})

test('at New Year the church decides whether a date names its year, not the phone in Berlin', () => {
  Object.assign(PersonStore, { organization: { attributes: { time_zone: chicago } } })
  jest.setSystemTime(new Date('2027-12-31T21:00:00-06:00'))
  expect(requestHeading({ title_dates: ['2028-01-02T09:00:00-06:00'] })).toBe('January 2, 2028')
})
