/*
 * Checks each word with its count and without.
 */
import { pluralize } from './pluralize'

test.each([
  [1, 'person', '1 person'],
  [2, 'person', '2 people'],
  [0, 'year', '0 years'],
  [1.5, 'year', '1.5 years'],
  [1234, 'past event', '1,234 past events'],
])('%d %s', (count, word, text) => {
  expect(pluralize(count, word)).toBe(text)
  // Strips only the count: "1,234 past events" leaves "past events".
  expect(pluralize(count, word, false)).toBe(text.replace(/^\S+ /, ''))
})
