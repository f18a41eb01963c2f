import { errorTexts } from '../../display/error_texts'
import { type ChatHost, configureChatHost } from '../../host/host'
import { Session } from '../../host/session'
import { createApiClient } from './api_client'
import { ChatUri } from './chat_uri'
import { friendlyErrors, makeRequest } from './plain_requests'

const send = jest.fn<Promise<Response>, [string, RequestInit]>()
const answer = (body: unknown, status = 200) =>
  send.mockResolvedValueOnce(new Response(JSON.stringify(body), { status }))
const sent = () => decodeURIComponent(send.mock.lastCall?.[0] ?? '')

configureChatHost({
  send,
  schemeOf: () => 'https',
  apiHost: () => 'api.staging.app.test:81',
  makerApiDomain: () => 'maker.test',
  deviceInfo: {},
} as unknown as ChatHost)

const session = new Session({ token: { access_token: 'secret' }, type: 'KirkwayOauth' })
const root = 'https://api.staging.app.test:81/chat/v2'

test('the kind of token chooses the host', () => {
  expect(new ChatUri({ session, app: 'chat' }).appUrl('/me')).toBe(`${root}/me`)
  expect(new ChatUri({ session: new Session({ env: 'staging' }) }).api('')).toBe('https://api-staging.maker.test/')
})

test('a write sends its record as the body and all else as the query, without what has no value', async () => {
  answer({})
  const data = { type: 'Note', attributes: { long_text: 'a' } }
  const query = {
    fields: { Group: [], Note: ['a', 'b'] },
    where: { id: [1, 2], id_lt: undefined },
    perPage: 5,
    team_id: '',
  }
  await createApiClient(session).chat.post({ url: '/notes', data: { ...query, data } })
  expect(sent()).toBe(`${root}/notes?fields[Note]=a,b&where[id][]=1&where[id][]=2&per_page=5&team_id=`)
  expect(send.mock.lastCall?.[1]).toMatchObject({
    body: JSON.stringify({ data }),
    headers: { Authorization: 'Bearer secret' },
  })
})

test('an answer comes flat and in camel case, also where its records name each other', async () => {
  const [message, person] = [
    { type: 'Message', id: '1' },
    { type: 'Person', id: '7' },
  ]
  const relationships = {
    author: { data: person },
    reply_root: { data: message },
    groups: { data: [{ type: 'Group', id: '9' }] },
  }
  answer({
    data: { ...message, attributes: { type: 'chat', teams_i_lead: [{ team_id: 1 }] }, relationships },
    included: [{ ...person, attributes: { first_name: 'Ben' }, relationships: { best_friend: { data: person } } }],
    meta: { next: { id_lt: '1' } },
  })
  expect(await createApiClient(session).chat.get({ url: '/message' })).toEqual({
    data: {
      id: '1',
      type: 'chat',
      teamsILead: [{ teamId: 1 }],
      author: { ...person, firstName: 'Ben' },
      replyRootId: '1',
    },
    meta: { next: { idLt: '1' } },
    links: {},
  })
})

test.each([
  [401, 'Oops!', 1],
  [403, 'Permission required', 0],
  [404, 'Content not found', 0],
])('a refusal with %i reads "%s"', async (status, heading, timesTold) => {
  const onUnauthorized = jest.fn()
  answer({}, status)
  const failure = await createApiClient(session, onUnauthorized)
    .chat.get({ url: '/me' })
    .catch((error) => error)
  expect(errorTexts(failure).heading).toBe(heading)
  expect(onUnauthorized).toHaveBeenCalledTimes(timesTold)
})

test('what was refused for an old token goes out once more with the next one, and then no more', async () => {
  send.mockClear()
  answer({}, 401)
  answer({}, 401)
  const nextToken = jest.fn(async () => ({ access_token: 'next' }))
  await expect(createApiClient(session, nextToken).chat.post({ url: '/notes' })).rejects.toMatchObject({ status: 401 })
  const tokens = send.mock.calls.map(([, { headers }]) => (headers as Record<string, string>)['Authorization'])
  expect(tokens).toEqual(['Bearer secret', 'Bearer next'])
  expect(nextToken).toHaveBeenCalledTimes(1)
})

test('a plain request sorts its query, in which the address’s own values win', async () => {
  answer({ fine: true })
  expect(await makeRequest({ url: 'https://a.test/x?b=own', data: { b: 'given', a: 1 } })).toEqual({ fine: true })
  expect(sent()).toBe('https://a.test/x?a=1&b=own')
})

test('a guarded request names the types whose fields were not asked for', async () => {
  const request = async () => ({ data: { type: 'Note', id: '1' }, included: [{ type: 'Person', id: '2' }] })
  await expect(friendlyErrors(request, { url: '/notes', data: { fields: { Note: [] } } })).rejects.toThrow(
    'Must include fields for types: ["Person"] for request /notes',
  )
})
