import { type Feed, withoutRequests } from './feed_records'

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
