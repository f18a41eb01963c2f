import { createElement, type FunctionComponent, Suspense, useEffect, useEffectEvent } from 'react'
import { createRoot, type Root } from 'test-renderer'
import { until } from '@/core-services/testing/until'
import { ApiProvider } from '../../gate/api_provider'
import { type ChatHost, configureChatHost } from '../../host/host'
import { Session } from '../../host/session'
import { leaveConversation } from '../../messages/message_cache'
import { updateCacheWithReaction } from '../../messages/message_events'
import { useConversationMessages } from '../../messages/message_reads'
import { getMessagesQueryKey } from '../../messages/message_requests'
import { useMessageReactionToggle } from '../../messages/reaction_toggle'
import { useConversation } from '../conversations/conversation_record'
import { createApiClient } from '../requests/api_client'
import { getRequestQueryKey } from '../requests/request_args'
import { recordsOf } from './paged_reads'
import { addRecordInPagesData, type PagesData, updateOrCreateRecordInPagesData } from './pages_data'
import { publishClient } from './published_client'
import { chatQueryClient } from './query_client'
import { resetChat } from './reset_chat'

const send = jest.fn<Promise<Response>, [string, RequestInit]>()
const alert = jest.fn()
const address = () => 'service.test'
configureChatHost({
  send,
  sendOnceMore: (request: () => unknown) => request(),
  Alert: { alert },
  changeStoredValue: (_: string, change: (stored: undefined) => unknown) => change(undefined),
  pathSegment: String,
  schemeOf: address,
  makerApiDomain: address,
  deviceInfo: {},
} as unknown as ChatHost)

const defaults = chatQueryClient.getDefaultOptions()
chatQueryClient.setDefaultOptions({
  queries: { ...defaults.queries, retryDelay: 1, gcTime: Number.POSITIVE_INFINITY },
  mutations: { ...defaults.mutations, gcTime: Number.POSITIVE_INFINITY },
})

const shown = new Set<Root>()

function show(screen: FunctionComponent): Root {
  const root = createRoot()
  root.render(createElement(ApiProvider, null, createElement(Suspense, null, createElement(screen))))
  shown.add(root)
  return root
}

function close(root: Root): void {
  root.unmount()
  shown.delete(root)
}

// What is still drawn would fill the emptied cache again.
afterEach(() => {
  shown.forEach(close)
  resetChat()
})

const pagesOf = <Item>(...pages: Item[][]): PagesData<Item> => ({
  pages: pages.map((data) => ({ data, meta: {}, links: {} })),
  pageParams: [],
})

test('a record that a newer one has pushed onto the next page shows once, and is changed on both', () => {
  const data = pagesOf(
    [{ id: 'a', muted: false }],
    [
      { id: 'a', muted: false },
      { id: 'b', muted: false },
    ],
  )
  const changed = updateOrCreateRecordInPagesData({ data, record: { id: 'a', muted: true } })
  expect(recordsOf(changed)).toEqual([
    { id: 'a', muted: true },
    { id: 'b', muted: false },
  ])
  expect(changed?.pages[1]?.data[0]?.muted).toBe(true)
})

test('a read that is refused with an old token is tried again with the newest', async () => {
  const signWith = (access_token: string) => {
    const session = new Session({ token: { access_token } })
    publishClient({ session, apiClient: createApiClient(session) })
  }
  signWith('old')
  send.mockImplementation(async (_, { headers }) => {
    signWith('new')
    return new Response('{"data": []}', { status: JSON.stringify(headers).includes('Bearer new') ? 200 : 401 })
  })
  expect(await chatQueryClient.fetchQuery({ queryKey: getRequestQueryKey({ url: '/me' }) })).toMatchObject({ data: [] })
})

/** Conversation 12 with one message, to which Ann reacts with a heart. The answers come when the test says so. */
async function reactTo(message: object, ...presses: { mine: boolean }[]) {
  const key = getMessagesQueryKey({ conversation_id: '12' })
  const messages = () => recordsOf(chatQueryClient.getQueryData<PagesData<{ id: string }>>(key))
  const answers = presses.map(() => Promise.withResolvers<Response>())
  const sent: string[] = []
  send.mockImplementation(async (url) => {
    const [change] = url.match(/(un)?react/) ?? []
    if (!change) return new Response('{"data": {"id": "ann"}}')
    return answers[sent.push(change) - 1]?.promise ?? Response.error()
  })
  chatQueryClient.setQueryData(key, pagesOf([{ id: '1', ...message }]))

  function Reactor() {
    const toggle = useMessageReactionToggle({ conversation_id: '12', message: { id: '1' } }).handleReactionToggle
    const react = useEffectEvent(() => {
      for (const { mine } of presses) toggle({ value: 'heart', mine })
    })
    useEffect(() => react(), [])
    return null
  }
  show(Reactor)
  await until(() => sent.length > 0)
  return { key, messages, answers, sent }
}

test('a reaction that fails is taken back alone: a message that came meanwhile stays', async () => {
  const reactionCounts = [{ value: 'heart', count: 2, mine: 0 }]
  const { key, messages, answers } = await reactTo({ reactionCounts }, { mine: false })
  expect(messages()).toMatchObject([{ reactionCounts: [{ count: 3 }] }])
  const arrived = { id: '2' }
  chatQueryClient.setQueryData<PagesData<{ id: string }>>(key, (data) =>
    addRecordInPagesData({ data, record: arrived }),
  )
  answers[0]?.resolve(new Response('', { status: 500 }))

  await until(() => alert.mock.calls.length > 0)
  expect(messages()).toEqual([arrived, { id: '1', reactionCounts }])
})

test('a late answer to a reaction takes back nothing that others did since, and a second press waits for it', async () => {
  const reactionCounts = [{ value: 'heart', count: 1, mine: 0, authorIds: ['ben'] }]
  const { messages, answers, sent } = await reactTo({ reactionCounts }, { mine: false }, { mine: true })
  const hear = (value: string, author_id: string, count: number) => {
    const data = { message_sort_key: '1', value, author_id, count }
    updateCacheWithReaction('12', { data, event: 'reaction.created', currentPersonId: 'ann' })
  }
  hear('heart', 'ann', 2)
  hear('laugh', 'ben', 1)
  expect(sent).toEqual(['react'])
  answers[0]?.resolve(new Response(JSON.stringify({ data: { id: '1', type: 'Message', attributes: {} } })))

  await until(() => sent.length > 1)
  expect(sent).toEqual(['react', 'unreact'])
  expect(messages()).toMatchObject([{ reactionCounts: [{ value: 'heart' }, { value: 'laugh', count: 1 }] }])
})

test('a conversation is read once while its screen waits for the messages, and again at each visit', async () => {
  const named = { conversation_id: '12' }
  const messages = Promise.withResolvers<Response>()
  const reads = () => send.mock.calls.filter(([url]) => /conversations\/12\?/.test(url)).length
  send.mockClear()
  send.mockImplementation(async (url) =>
    url.includes('/messages') ? (await messages.promise).clone() : new Response('{"data": {"id": "12"}}'),
  )
  const onShown = jest.fn()
  function Screen() {
    useConversation(named)
    useConversationMessages(named)
    useEffect(onShown)
    return null
  }
  const first = show(Screen)
  await until(() => send.mock.calls.some(([url]) => url.includes('/messages')))
  const now = Date.now()
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => now + 5000)
  messages.resolve(new Response('{"data": []}'))
  await until(() => onShown.mock.calls.length > 0)
  expect(reads()).toBe(1)

  close(first)
  await until(() => chatQueryClient.getQueryCache().findAll({ type: 'active' }).length === 0)
  leaveConversation('12')
  const late = Promise.withResolvers<Response>()
  send.mockImplementation(async () => (await late.promise).clone())
  const second = show(Screen)
  await until(() => reads() === 2)

  close(second)
  await until(() => chatQueryClient.getQueryCache().findAll({ type: 'active' }).length === 0)
  leaveConversation('12')
  late.resolve(new Response('{"data": []}'))
  await until(() => chatQueryClient.isFetching() === 0)
  show(Screen)
  await until(() => reads() === 3)
  clock.mockRestore()
})
