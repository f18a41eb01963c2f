import { datesOnCard } from './schedule_card_rules'

test.each([
  [0, 3],
  [1, 2],
  [2, 1],
  [3, 0],
  [4, 0],
])('%i pending items leave places for %i of five dates', (pending, shown) => {
  const activityDates = [...'abcde'].map((id) => ({ id, starts_at: '', ends_at: '', activities: [] }))
  const pendingItems = Array.from({ length: pending }, () => ({ type: 'Unknown', id: '1' }))
  expect(datesOnCard({ activityDates, pendingItems })).toEqual(activityDates.slice(0, shown))
})
