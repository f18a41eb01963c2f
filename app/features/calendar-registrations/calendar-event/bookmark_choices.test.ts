import { bookmarkSheet } from './bookmark_choices'

test.each([
  [{ multi_day_event: true }, undefined],
  [{ bookmarked: true, multi_day_event: true }, 'Remove this date: current, View my schedule: schedule'],
  [{ recurring: true }, 'Bookmark this date: current, Bookmark all dates: all'],
  [
    { recurring: true, bookmarked: true, multi_day_event: true },
    'Remove these dates: current, Remove all dates: all, View my schedule: schedule',
  ],
])('the sheet of %j', (facts, expected) => {
  const sheet = bookmarkSheet({ attributes: { name: 'Choir', ...facts } })
  expect(sheet?.choices.map(({ label, target }) => `${label}: ${target}`).join(', ')).toBe(expected)
})
