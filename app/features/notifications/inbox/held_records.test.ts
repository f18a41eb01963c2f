import { caughtUp } from './held_records'
import type { NotificationRecord } from './notification_record'

const seconds = { a: 5, b: 4, c: 4, d: 3, e: 2 }
const all = Object.entries(seconds).map(
  ([id, second]): NotificationRecord => ({
    type: 'Notification',
    id,
    attributes: { created_at: `2027-03-09T10:00:0${second}Z` },
  }),
)
const pick = (ids: string) => all.filter(({ id }) => ids.includes(id))

test.each<[string, { before: string; held: string; page: string; nextPath?: string }, string]>([
  ['what was withdrawn goes', { before: 'abd', held: 'abd', page: 'ad' }, 'ad'],
  ['what came meanwhile stays', { before: 'bd', held: 'abd', page: 'bd' }, 'abd'],
  ['older ones than the page stay', { before: 'abde', held: 'abde', page: 'ad', nextPath: '/2' }, 'ade'],
  [
    'one of the page’s last second may be on the next',
    { before: 'abc', held: 'abc', page: 'ab', nextPath: '/2' },
    'abc',
  ],
  ['an empty page empties the list', { before: 'ab', held: 'ab', page: '' }, ''],
])('when the first page is read anew, %s', (_, { before, held, page, nextPath }, expected) => {
  const shown = caughtUp(pick(before), pick(held), { records: pick(page), nextPath })
  expect(shown.map(({ id }) => id).join('')).toBe(expected)
})
