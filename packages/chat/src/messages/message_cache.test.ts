import { InfiniteQueryObserver } from '@tanstack/react-query'
import { type ChatHost, configureChatHost } from '../host/host'
import { afterLoadOf } from '../service/cache/changes_during_load'
import { recordsOf } from '../service/cache/paged_reads'
import type { PagesData } from '../service/cache/pages_data'
import { chatQueryClient } from '../service/cache/query_client'
import type { Client } from '../service/requests/client'
import { type Message, shownMessages } from './message'
import { updateCacheWithMessage, updateCacheWithReaction } from './message_events'
import { getMessageQueryKey, getMessagesQueryKey } from './message_requests'
import { generatePlaceholderUlid } from './placeholder_ids'
import { sendMessage } from './sending'
import { readStoredUnsent } from './stored_unsent'
import { forgetArrived, rowKeysOf, unsentIn, withUnsent } from './unsent_messages'

const alert = jest.fn()
const read = jest.fn()
const deleteFile = jest.fn()
let storage: unknown
configureChatHost({
  sendOnceMore: (send: () => Promise<unknown>) => send(),
  pathSegment: String,
  changeStoredValue(_: string, changed: (now: unknown) => unknown) {
    storage = JSON.parse(JSON.stringify(changed(storage)))
  },
  Alert: { alert },
  announce: jest.fn(),
  onAppStateChange: () => () => {},
  deleteFile,
} as unknown as ChatHost)
afterEach(() => {
  chatQueryClient.clear()
  storage = undefined
})

const stored = (id: string, more: Partial<Message> = {}): Message => ({
  type: 'Message',
  id,
  text: id,
  mine: false,
  createdAt: '',
  replyCount: 0,
  ...more,
})

/** The main list of conversation 12, whose pages come when the test says so. */
async function openList(first: Message[]) {
  const queryKey = getMessagesQueryKey({ conversation_id: '12' })
  let page = Promise.resolve(first)
  const list = new InfiniteQueryObserver(chatQueryClient, {
    queryKey,
    queryFn: async () => ({ data: await page }),
    initialPageParam: 0,
    getNextPageParam: () => 1,
    gcTime: Number.POSITIVE_INFINITY,
    structuralSharing: afterLoadOf(queryKey),
  })
  await list.refetch()
  return {
    shown: () =>
      shownMessages(
        withUnsent(recordsOf(chatQueryClient.getQueryData<PagesData<Message>>(queryKey)), unsentIn('12'), null),
      ),
    async load(how: 'refetch' | 'fetchNextPage', records: Message[], meanwhile = () => {}) {
      const answer = Promise.withResolvers<Message[]>()
      page = answer.promise
      const loading = list[how]()
      meanwhile()
      answer.resolve(records)
      await loading
    },
  }
}

const ann = { id: '1', name: 'Ann' }

function startSending(text: string, message?: Message, more: Partial<Parameters<typeof sendMessage>[0]> = {}) {
  const answer = Promise.withResolvers<{ data: Message }>()
  const request = jest.fn((_: Parameters<Client['post']>[0]) => answer.promise)
  const client = { get: read, post: request, patch: request } as unknown as Client
  const currentPerson = { ...ann, canChat: true, unreadCount: 0 }
  const done = sendMessage({ conversationId: '12', text, message, client, currentPerson, ...more })
  return {
    key: request.mock.lastCall?.[0].data?.data?.attributes['idempotent_key'] as string,
    succeed: (data: Message) => Promise.resolve(answer.resolve({ data })).then(() => done),
    fail: (failure: unknown) => Promise.resolve(answer.reject(failure)).then(() => done),
  }
}

const refusal = new Response('', { status: 422 })

test.each([
  ['refetch', [stored('C'), stored('B')], ['D', 'B']],
  ['fetchNextPage', [stored('A')], ['D', 'B', 'A']],
] as const)('what events changed during a %s is there after it', async (how, records, expected) => {
  const list = await openList([stored('C'), stored('B')])
  await list.load(how, [...records], () => {
    const data = { message_sort_key: 'B', value: 'heart', count: 1, author_id: '1' }
    // The screen of a thread hears them too.
    for (const _screen of [1, 2]) {
      updateCacheWithMessage('12', stored('D'), 'message.created')
      updateCacheWithMessage('12', stored('C'), 'message.destroyed')
      updateCacheWithReaction('12', { data, event: 'reaction.created', currentPersonId: '1' })
      updateCacheWithMessage('12', stored('B', { text: 'Edited', reactionCounts: [] }), 'message.updated')
    }
  })
  expect(list.shown().map(({ id }) => id)).toEqual(expected)
  expect(list.shown()[1]).toMatchObject({ text: 'Edited', reactionCounts: [{ count: 1, mine: 1, authorIds: ['1'] }] })
})

test('a reload keeps equal records the same objects, and a failed edit on its message', async () => {
  const list = await openList([stored('B'), stored('A')])
  const [before] = list.shown()
  await startSending('Better', stored('A')).fail(refusal)
  await list.load('refetch', [stored('C'), stored('B'), stored('A')])
  expect(list.shown()[1]).toBe(before)
  expect(list.shown()[2]).toMatchObject({ text: 'Better', pending: false, error: 'Failed to send message' })
})

test.each([
  ['the event takes one, by its key', [1, 2], true],
  ['the event takes one, by its text', [1, 2], false],
  ['the answer takes one', [], false],
])('of two equal messages %s, and the other can still fail', async (_, screens, hasKey) => {
  const list = await openList([])
  const [first, second] = [startSending('ok'), startSending('ok')]
  const record = stored('0', { text: 'ok', mine: true })
  for (const _screen of screens) updateCacheWithMessage('12', record, 'message.created', hasKey ? first.key : null)
  await first.succeed(record)
  await second.fail(new TypeError('Failed to fetch'))
  forgetArrived('12', unsentIn('12'), [record])
  expect(list.shown().map(({ error }) => Boolean(error))).toEqual([true, false])
})

test('two equal messages have a row each, also when the events take them for each other', async () => {
  await openList([])
  const [first, second] = [startSending('ok'), startSending('ok')]
  const [one, two] = [stored('1', { text: 'ok', mine: true }), stored('2', { text: 'ok', mine: true })]
  const hasTwoRows = () => new Set(['1', '2'].map(rowKeysOf('12'))).size === 2
  for (const record of [two, one]) updateCacheWithMessage('12', record, 'message.created')
  expect(hasTwoRows()).toBe(true)
  await first.succeed(one)
  expect(hasTwoRows()).toBe(true)
  await second.succeed(two)
  expect(hasTwoRows()).toBe(true)
})

const photo = (id: string) => ({
  type: 'MessageAttachment' as const,
  id,
  file: { name: '', type: 'image/png', size: 1, uri: '' },
})

test.each([
  ['is there', 'C', {}, {}, true],
  ['is there with other words', 'C', { text: 'No' }, {}, false],
  ['was written once before', 'A', {}, {}, false],
  ['is there from somebody else', 'C', { mine: false }, {}, false],
  ['is there, and answered', 'C', { replyRootId: 'C' }, {}, true],
  ['is there in a thread', 'C', { replyRootId: 'A' }, {}, false],
  ['is there in its thread', 'C', { replyRootId: 'A' }, { replyRootId: 'A' }, true],
  ['is there with its photo', 'C', { attachments: [photo('1')] }, { attachments: [photo('1')] }, true],
  ['is there with another photo', 'C', { attachments: [photo('2')] }, { attachments: [photo('1')] }, false],
])('a message without an answer that %s', async (_, id, found, sent, isForgotten) => {
  deleteFile.mockClear()
  await openList([stored('B'), stored('A')])
  await startSending('Yes', undefined, sent).fail(new TypeError('Failed to fetch'))
  forgetArrived('12', unsentIn('12'), [stored(id, { text: 'Yes', mine: true, ...found })])
  expect(unsentIn('12')).toHaveLength(isForgotten ? 0 : 1)
  // Until it has arrived, the phone may hold the only copy of its photo.
  expect(deleteFile).toHaveBeenCalledTimes(isForgotten && 'attachments' in sent ? 1 : 0)
})

test.each([
  ['no answer', new TypeError('Failed to fetch'), true],
  ['a gateway that gave up', new Response('', { status: 504 }), true],
  ['an old token', new Response('', { status: 401 }), true],
  ['a refusal', refusal, false],
])('after %s, another try keeps its key or not', async (_, failure, isSameKey) => {
  const list = await openList([])
  const first = startSending('Hello')
  await first.fail(failure)
  const second = startSending('Hello', list.shown()[0])
  expect(second.key === first.key).toBe(isSameKey)
  await second.succeed(stored('A'))
  expect(list.shown()).toEqual([stored('A')])
})

test('what was not sent stands below all that others write since, in its order', async () => {
  const list = await openList([])
  for (const text of ['One', 'Two', 'Three']) await startSending(text).fail(refusal)
  const newest = generatePlaceholderUlid({ offsetMs: 3_600_000 })
  updateCacheWithMessage('12', stored(newest), 'message.created')
  expect(list.shown().map(({ text }) => text)).toEqual(['Three', 'Two', 'One', newest])
})

test('what the app is closed over is there afterwards, by the key that tells whether it got through', async () => {
  const own = stored('A', { author: ann })
  const [sent, failed, onItsWay, edit] = ['Yes', 'Yes', 'Soon', 'Better'].map((text) =>
    startSending(text, text === 'Better' ? own : undefined),
  )
  await sent?.succeed(stored('B', { text: 'Yes' }))
  await failed?.fail(refusal)
  await edit?.fail(refusal)
  const left = await readStoredUnsent('12', ann.id)
  expect(left.map(({ record }) => [record.text, record.pending, record.idempotentKey])).toEqual([
    ['Soon', false, onItsWay?.key],
    ['Yes', false, undefined],
    ['Better', false, undefined],
  ])
  expect(left.every(({ record }) => record.error)).toBe(true)
  expect(await readStoredUnsent('12', '2')).toEqual([])
})

test.each([
  ['has got through after all', { text: 'Better' }, 'Better'],
  ['was followed by another one', { text: 'Best', textEditedAt: '2027-03-10T10:00:00Z' }, 'Best'],
  ['was not heard of', { text: 'Good' }, 'Failed to send message'],
])('a failed correction that %s', async (_, found, expected) => {
  await startSending('Better', stored('A')).fail(refusal)
  const [shown] = withUnsent([stored('A', found)], unsentIn('12'), null)
  expect(shown?.error ?? shown?.text).toBe(expected)
})

const editedAt = (second: number) => ({ textEditedAt: new Date(second * 1000).toISOString() })

test.each<[string, (edit: ReturnType<typeof startSending>) => Promise<void>, string[]]>([
  [
    'was lost, unlike its event',
    async (edit) => {
      updateCacheWithMessage('12', stored('A', { text: 'Better' }), 'message.updated')
      await edit.fail(new TypeError('Failed to fetch'))
    },
    ['Better'],
  ],
  [
    'was lost together with its event',
    async (edit) => {
      alert.mockClear()
      read.mockResolvedValueOnce({ data: stored('A', { text: 'Better' }) })
      await edit.fail(new TypeError('Failed to fetch'))
      expect(alert).not.toHaveBeenCalled()
    },
    ['Better'],
  ],
  [
    'comes after a newer one',
    async (edit) => {
      updateCacheWithMessage('12', stored('A', { text: 'Best', ...editedAt(2) }), 'message.updated')
      await edit.succeed(stored('A', { text: 'Better', ...editedAt(1) }))
    },
    ['Best'],
  ],
  [
    'finds the message deleted',
    async (edit) => {
      alert.mockClear()
      await edit.fail(new Response('', { status: 404 }))
      expect(alert).toHaveBeenCalledWith('Oops', 'This message was deleted before your changes were saved.')
    },
    [],
  ],
])('a correction whose answer %s', async (_, answer, expected) => {
  const list = await openList([stored('A')])
  await answer(startSending('Better', stored('A')))
  expect(list.shown().map(({ text, error }) => error ?? text)).toEqual(expected)
})

test('the preview of a deleted message tells no more of it', () => {
  const queryKey = getMessageQueryKey({ conversation_id: '12', messageId: 'A' })
  chatQueryClient.setQueryData(queryKey, { data: stored('A') })
  updateCacheWithMessage('12', stored('A'), 'message.destroyed')
  expect(chatQueryClient.getQueryData(queryKey)).toMatchObject({ data: { deletedAt: expect.any(String) } })
})
