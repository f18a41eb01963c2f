import { createElement, useEffect, useEffectEvent } from 'react'
import { createRoot } from 'test-renderer'
import { until } from '@/core-services/testing/until'
import { type ChatHost, configureChatHost } from '../host/host'
import { getMessagesQueryKey } from '../messages/message_requests'
import { useMessageReactionToggle } from '../messages/reaction_toggle'
import { createApiClient } from '../requests/api_client'
import { getRequestQueryKey } from '../requests/request_args'
import { Session } from '../requests/session'
import { ApiProvider } from './api_provider'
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
  Alert: { alert },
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
afterEach(resetChat)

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

test('a reaction that fails is taken back alone: a message that came meanwhile stays', async () => {
  const message = { id: '1', reactionCounts: [{ value: 'heart', count: 2, mine: 0 }] }
  const key = getMessagesQueryKey({ conversation_id: '12' })
  const messages = () => recordsOf(chatQueryClient.getQueryData<PagesData<typeof message>>(key))
  const reply = Promise.withResolvers<Response>()
  send.mockImplementation(async (url) => (url.includes('/react') ? reply.promise : new Response('{}')))
  chatQueryClient.setQueryData(key, pagesOf([message]))

  function Reactor() {
    const react = useEffectEvent(useMessageReactionToggle({ conversation_id: '12', message }).handleReactionToggle)
    useEffect(() => react({ value: 'heart', mine: false }), [])
    return null
  }
  createRoot().render(createElement(ApiProvider, null, createElement(Reactor)))
  await until(() => messages()[0]?.reactionCounts[0]?.count === 3)
  const arrived = { id: '2', reactionCounts: [] }
  chatQueryClient.setQueryData<PagesData<typeof message>>(key, (data) =>
    addRecordInPagesData({ data, record: arrived }),
  )
  reply.resolve(new Response('', { status: 500 }))

  await until(() => alert.mock.calls.length > 0)
  expect(messages()).toEqual([arrived, message])
})
