/*
 * Checks how records become JSON:API documents and pages, and how areas are put in order and their
 * tables merged. The document and page tests share one store and one view; concert, hall and town
 * form a chain for the include path to follow.
 */
import { documentOf, pageOf } from './documents.ts'
import { gathered, inOrder } from './gathering.ts'
import { readQuery } from './query.ts'
import { RecordStore, refer } from './record_store.ts'
import type { RecordType, View } from './record_types.ts'

const store = new RecordStore()
const town = store.add({ type: 'Town', id: '1', attributes: { name: 'Evanston' } })
const hall = store.add({ type: 'Hall', id: '2', attributes: { name: 'Nave' }, relationships: { town: refer(town) } })
const concert = store.add({
  type: 'Concert',
  id: '3',
  attributes: { name: 'Carols' },
  relationships: { hall: refer(hall) },
})
/**
 * Types without an entry here, such as `Hall` and `Row`, go out under their own name and with the
 * usual page limit.
 */
const types = new Map<string, RecordType>([
  [
    'Concert',
    { called: 'Event', links: { hall: '/halls/:hall', book: ({ id }, { asker }) => asker && `/book/${id}` } },
  ],
  ['Seat', { longestPage: 500 }],
])
const view: View = { origin: 'http://api', store, types, now: () => new Date() }

test('links, and the relationships that lead to included records, stay whatever the fields say', () => {
  // `fields[Event]` uses the name under which a `Concert` goes out. Both field lists leave out the
  // relationships, which stay because the include path runs through them.
  const query = readQuery(new URLSearchParams('include=hall.town&fields[Event]=name&fields[Hall]=name'))
  const { data, included } = documentOf(concert, view, query)
  expect(data.relationships).toEqual({ hall: { data: refer(hall) } })
  expect(included.map(({ relationships }) => relationships)).toEqual([{ town: { data: refer(town) } }, {}])
  // Without an asker `book` works out to undefined, so the link is missing altogether.
  expect(data.links).toEqual({ hall: 'http://api/halls/2' })
  expect(documentOf(concert, { ...view, asker: town }, query).data.links['book']).toBe('http://api/book/3')
})

// `Seat` cuts the 900 asked for to its own 500 and, sorted downwards, begins with 599; `Row` is
// cut to 100. From offset 590 the default page finds only 10 records left, so there is no `next`.
test.each([
  ['Seat', 'per_page=900&sort=-number', { count: 500, next: { offset: 500 } }, '599'],
  ['Row', 'per_page=900', { count: 100, next: { offset: 100 } }, '0'],
  ['Row', 'offset=590', { count: 10 }, '590'],
])('a page of %s records with %s', (type, search, meta, first) => {
  const records = Array.from({ length: 600 }, (_, number) =>
    store.add({ type, id: `${number}`, attributes: { number } }),
  )
  const address = new URL(`http://api/list?${search}`)
  const page = pageOf(records, view, readQuery(address.searchParams), address)
  expect(page.meta).toEqual({ total_count: 600, ...meta })
  expect(page.data[0]?.id).toBe(first)
})

test('areas come after those that they build on, and may not share a name for a type', () => {
  const groups = { types: { Event: {} } }
  const calendar = { types: { Event: {} }, after: [groups] }
  // By name `calendar` would come first; its `after` pulls `groups` in ahead of it.
  expect(inOrder({ calendar, groups })).toEqual([groups, calendar])
  expect(() => gathered('record types', [groups.types, calendar.types])).toThrow('two record types named "Event"')
})
