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

test('pills share the width of their block', () => {
  expect([350, 80, 39, 0, 351.7].map(pillWidth)).toEqual([43, 40, 40, 40, 44])
})

test('an evening in Chicago keeps its date on a phone in Berlin', () => {
  PersonStore.organization = { type: 'Organization', id: '42', attributes: { time_zone: 'America/Chicago' } }
  expect(formatEventDate(start)).toBe('03/05')
})
