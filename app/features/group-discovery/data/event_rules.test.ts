import { PersonStore } from '@/core-services/session/person_store'
import { canTakeAttendance, eventTimeAttributes, mergeEvents } from './event_rules'

const inChicago = (starts_at: string, ends_at?: string) => ({
  attributes: { starts_at, ...(ends_at && { ends_at }), time_zone: 'America/Chicago' },
})
const useFormat = (time_format: string) => {
  PersonStore.organization = { type: 'Organization', id: time_format, attributes: { time_format } }
}

test.each([
  ['twelve_hour', '2024-03-06T01:00:00Z', '2024-03-06T02:30:00Z', false, 'Tuesday, 7pm-8:30pm CST'],
  ['twelve_hour', '2024-03-06T01:00:00Z', '2024-03-06T02:30:00Z', true, 'Tuesday Mar 5, 7pm-8:30pm CST'],
  ['twelve_hour', '2024-03-08T18:15:00-06:00', '2024-03-10T12:00:00-05:00', false, 'Friday - Sunday, 6:15pm-12pm CDT'],
  [
    'twenty_four_hour',
    '2024-03-08T18:15:00-06:00',
    '2024-03-10T12:00:00-05:00',
    false,
    'Friday - Sunday, 18:15-12:00 CDT',
  ],
  ['twelve_hour', '2024-03-08T18:15:00-06:00', undefined, false, 'No time set'],
  ['twelve_hour', 'soon', '2024-03-08T18:15:00-06:00', false, 'No time set'],
])('%s, %s to %s, with the date %s, on a phone in Berlin: %s', (format, start, end, withDate, time) => {
  useFormat(format)
  expect(eventTimeAttributes(inChicago(start, end), withDate).time).toBe(time)
})

test('at home an event names no zone', () => {
  const attributes = { starts_at: '2024-03-06T18:00:00Z', ends_at: '2024-03-06T20:00:00Z', time_zone: 'Europe/Paris' }
  expect(eventTimeAttributes({ attributes }).time).toBe('Wednesday, 7pm-9pm')
})

test('the date tile shows the day of the event’s own zone', () => {
  expect(eventTimeAttributes(inChicago('2024-03-01T01:00:00Z', '2024-03-01T02:00:00Z'))).toMatchObject({
    day: '29',
    month: 'Feb',
  })
})

test.each([
  [true, 'draft', true],
  [true, 'no_recording', true],
  [true, 'complete', false],
  [undefined, 'draft', false],
])('who may manage attendance (%s) of a %s event can take it: %s', (can_manage, status, expected) => {
  const abilities = can_manage ? { attendances: { can_manage } } : null
  expect(canTakeAttendance({ attributes: { abilities, attendance_recording_status: status } })).toBe(expected)
})

const onDays = (name: string, days: number[]) =>
  days.map((day) => ({
    attributes: { name: `${name}${day}`, starts_at: new Date(Date.UTC(2024, 2, day)).toISOString() },
  }))

test.each([
  [[3, 10], [5, 10, 12], { paging: true, hasMore: true }, 'own3 shared5 own10'],
  [[3, 10], [5, 10, 12], { paging: true, hasMore: false }, 'own3 shared5 own10 shared10 shared12'],
  [[10, 3], [12, 1], { paging: true, hasMore: true, sort: 'desc' as const }, 'shared12 own10 own3'],
  [[], [12, 5], { paging: true, hasMore: true }, 'shared5 shared12'],
  [[9, 2, 7, 1], [], { limit: 3 }, 'own9 own2 own7'],
])('own events on %j and shared ones on %j with %j', (own, shared, options, expected) => {
  const merged = mergeEvents(onDays('own', own), onDays('shared', shared), options)
  expect(merged.map(({ attributes }) => attributes.name).join(' ')).toBe(expected)
})
