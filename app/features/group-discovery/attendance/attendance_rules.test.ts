import { PersonStore } from '@/core-services/session/person_store'
import { attendanceState, formatEventDate, pillWidth } from './attendance_rules'

const start = '2024-03-05T19:00:00-06:00'

test.each([
  ['complete', true, undefined, 'attended'],
  ['complete', false, undefined, 'missed'],
  ['complete', undefined, undefined, 'cancelled'],
  ['draft', true, undefined, 'unrecorded_event'],
  ['processing', false, undefined, 'unrecorded_event'],
  ['no_recording', undefined, '2024-03-06T01:00:01Z', 'not_member'],
  // Later as a text, the same as an instant.
  ['complete', true, '2024-03-06T01:00:00Z', 'attended'],
])('%s, attended %s, joined %s: %s', (status, attended, joinedAt, state) => {
  expect(attendanceState(status, attended, joinedAt, start)).toBe(state)
})

test.each([
  [350, 1, 43],
  [80, 1, 40],
  [39, 1, 40],
  [0, 1, 40],
  [351.7, 1, 44],
  [304, 2, 60],
])('in %d points, with dates %d times as large, a pill gets %d', (blockWidth, labelScale, width) => {
  expect(pillWidth(blockWidth, labelScale)).toBe(width)
})

test.each([
  ['month_day', '03/05'],
  ['day_month', '05/03'],
])("an evening in Chicago keeps its date on a phone in Berlin, in the church's order: %s", (date_format, text) => {
  const attributes = { time_zone: 'America/Chicago', date_format }
  PersonStore.organization = { type: 'Organization', id: '42', attributes }
  expect(formatEventDate(start)).toBe(text)
})
