import { type Feed, feedOf, withoutRequests } from './feed_records'

test('an answered position leaves its request, and the last one takes the request along', () => {
  const request = (id: string, ...scheduleIds: string[]) => ({
    type: 'ScheduleRequest',
    id,
    schedules: scheduleIds.map((scheduleId) => ({ id: scheduleId, display_name: '' })),
  })
  const other = { type: 'SignupSheet', id: '43' }
  const feed: Feed = { activityDates: [], pendingItems: [request('5', '41'), request('6', '43', '44'), other] }
  expect(withoutRequests(feed, ['41', '43']).pendingItems).toEqual([request('6', '44'), other])
})

test('what the service has added since takes no place', () => {
  const span = { starts_at: '2027-03-14T09:00:00-05:00', ends_at: '2027-03-14T10:00:00-05:00' }
  const dayOf = (...types: string[]) => ({ ...span, activities: types.map((type) => ({ ...span, type })) })
  const pending = [
    { type: 'FormRequest', id: '1' },
    { type: 'SignupSheet', id: '43' },
  ]
  const feed = feedOf({ upcoming: [dayOf('Birthday'), dayOf('Birthday', 'Blockout')], pending })
  expect(feed).toEqual({ activityDates: [dayOf('Blockout')], pendingItems: pending.slice(1) })
})
