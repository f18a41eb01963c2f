/*
 * Tests the service from outside, over HTTP and WebSocket, against one instance that all tests
 * share. Before each test the control resets it to the scenario in which Ann is signed in. Tests
 * send requests through `signedInAs`, and use `service.control` in the same process to add
 * records, announce changes, move the clock or read the log of requests.
 */
import './localhost_names.ts'
import { localClients, type PushStreamFrame, type VexoServiceMessage } from 'service-contract'
import { grace } from './samples/sample_churches.ts'
import { ann } from './samples/sample_people.ts'
import { type StandIn, startStandIn } from './stand_in.ts'

let service: StandIn
let api: string

beforeAll(async () => {
  service = await startStandIn({ quiet: true })
  // The address can only be put together now: no port was asked for, so the system picks a free
  // one at the start.
  api = `http://api.kirkway.localhost:${service.port}`
})
// Tests count requests and records, so what an earlier one left behind would spoil their numbers.
beforeEach(() => service.control.reset({ scenario: 'signed-in' }))
afterAll(() => service.close())

interface Page {
  data: { type: string; id: string; attributes: Record<string, unknown> }[]
  included: { type: string }[]
  links: { self: string; next?: string }
  meta: { total_count: number }
}

function signedInAs(person: string) {
  const { access_token } = service.control.signIn({ person }).token
  // An absolute address, such as a `next` link, takes the place of `api` here, while a bare path
  // is added to it. Headers from the options come last and so win over the token.
  return (path: string, options: RequestInit = {}) =>
    fetch(new URL(path, api), { ...options, headers: { authorization: `Bearer ${access_token}`, ...options.headers } })
}

const namesOf = ({ data }: Page) => data.map(({ attributes }) => attributes['first_name'])

test('a list is filtered, ordered, cut into pages and comes with what it includes', async () => {
  const ask = signedInAs(ann.atGrace)
  const read = async (address: string) => (await (await ask(address)).json()) as Page

  const path = '/people/v2/directory_people?where[name]=smith&order=-first_name&per_page=2&include=directory_households'
  // Five people match and a page holds two, so this page has Dan and Cleo, and its `next` link
  // goes on at offset 2 with Ben and Ann. That link must also carry the filter and the order
  // along, or the second page would show other names.
  const first = await read(path)
  expect(namesOf(first)).toEqual(['Dan', 'Cleo'])
  expect(first.included.map(({ type }) => type)).toEqual(['DirectoryHousehold', 'DirectoryHousehold'])
  expect(first.meta.total_count).toBe(5)
  expect(first.links.next).toMatch(new RegExp(`^${api}/people/v2/directory_people\\?.*offset=2`))
  expect(namesOf(await read(first.links.next ?? ''))).toEqual(['Ben', 'Ann'])

  // A page size of 0 asks for the count alone: no records, and no `next` link, which could never
  // get any further.
  const total = await read('/people/v2/directory_people?where[name]=smith&per_page=0')
  expect(total).toMatchObject({ data: [], meta: { total_count: 5 }, links: { self: expect.any(String) } })
  expect(total.links).not.toHaveProperty('next')
})

test('a search text arrives as it was typed, on every page', async () => {
  const ask = signedInAs(ann.atGrace)
  // Each of these signs means something in an address: a bare `&` would end the value, and `#`
  // would cut off the rest.
  const typed = 'Food & Faith #2 100%'
  // Three matches with two to a page make sure that there is a second page to follow.
  for (const first_name of ['Ann', 'Ben', 'Cleo']) {
    service.control.add({
      type: 'Person',
      church: grace,
      attributes: { first_name, last_name: typed, status: 'active' },
    })
  }
  const search = new URLSearchParams({ 'where[name]': typed, per_page: '2' })
  const page = (await (await ask(`/people/v2/directory_people?${search}`)).json()) as Page
  await ask(page.links.next ?? '')
  // The log shows what the service received. Both the first request and the one made from the
  // `next` link must decode to the typed text.
  const texts = service.control
    .requests({ path: '/people/v2/directory_people' })
    .map(({ url }) => new URL(url).searchParams.get('where[name]'))
  expect(texts).toEqual([typed, typed])
})

test('the control road makes the next two answers fail, and no more', async () => {
  const ask = signedInAs(ann.atGrace)
  await fetch(`${api}/control/disturb`, {
    method: 'POST',
    body: JSON.stringify({ path: '/people/v2/me', status: 503, times: 2 }),
  })
  const statuses = []
  // The requests go one after another, so that the two failures are used up in a known order: 503,
  // 503, then 200.
  for (let count = 0; count < 3; count++) statuses.push((await ask('/people/v2/me')).status)
  expect(statuses).toEqual([503, 503, 200])
})

test('a cut connection can come after the work is done', async () => {
  const ask = signedInAs(ann.atGrace)
  const path = `/people/v2/people/${ann.atGrace}/phone_numbers`
  // With `afterWork` the record is stored before the connection breaks. The client sees only a
  // failed request, though its number was saved, so a failure does not prove that nothing
  // happened.
  service.control.disturb({ path, cut: true, afterWork: true })
  const body = JSON.stringify({ data: { attributes: { number: '5550100099' } } })
  await expect(ask(path, { method: 'POST', body })).rejects.toThrow()
  expect(service.store.all('PhoneNumber').at(-1)?.attributes['number']).toBe('5550100099')
  // Exactly one request arrived, so the stored number is not the result of a second try.
  expect(service.control.requests({ path })).toHaveLength(1)
})

test('a preflight passes whatever headers it names, and pages may ask with cookies', async () => {
  const origin = `http://kirkway.localhost:${service.port}`
  const headers = 'authorization, x-cvn-api-version, x-kirkway-build, x-unique-device-id'
  const preflight = await fetch(`${api}/people/v2/me`, {
    method: 'OPTIONS',
    headers: { origin, 'access-control-request-method': 'PATCH', 'access-control-request-headers': headers },
  })
  expect(preflight.status).toBe(204)
  expect(preflight.headers.get('access-control-allow-headers')).toBe(headers)
  // Without a token the answer is 401, and it still needs these headers: a browser would otherwise
  // hide the refusal from the page. With credentials, the origin has to be named, as browsers do
  // not accept `*` there.
  const answer = await fetch(`${api}/people/v2/me`, { headers: { origin } })
  expect(answer.status).toBe(401)
  expect(Object.fromEntries(answer.headers)).toMatchObject({
    'access-control-allow-origin': origin,
    'access-control-allow-credentials': 'true',
    connection: 'close',
  })
})

/** A client of Vexo that keeps what it hears. */
async function joinVexo() {
  const ask = signedInAs(ann.atGrace)
  const post = async (path: string, attributes = {}) => {
    const answer = await ask(path, { method: 'POST', body: JSON.stringify({ data: { attributes } }) })
    return ((await answer.json()) as { data: { id: string } }).data.id
  }
  const socket = new WebSocket(`${api.replace('http', 'ws')}/vexo`)
  // Callbacks of those who wait for a message, oldest first. Each message settles one of them; a
  // message that comes while nobody waits is dropped, so `next` must be called before whatever
  // causes the message.
  const waiting: ((message: VexoServiceMessage) => void)[] = []
  socket.onmessage = ({ data }) => waiting.shift()?.(JSON.parse(data))
  const next = () => new Promise<VexoServiceMessage>((resolve) => waiting.push(resolve))
  // Sending on a socket that is still connecting throws, so wait until it is open.
  await new Promise((resolve) => {
    socket.onopen = resolve
  })
  const send = (message: object) => {
    // Start waiting before sending, so that the answer finds somebody to take it.
    const answer = next()
    socket.send(JSON.stringify(message))
    return answer
  }
  // The id of the record that this request creates serves as the token. Connecting comes first,
  // because subscribing needs the connection's id.
  const connected = await send({ type: 'connect', token: await post('/global/v2/vexo_connect') })
  const connection_id = connected.type === 'connected' ? connected.connection_id : ''
  return { post, send, next, connection_id, close: () => socket.close() }
}

test('a published event reaches those who may hear its channel, with the record on the host they asked', async () => {
  const vexo = await joinVexo()
  const channel = `organization-${grace}.publishing.kirkway.v2.events.theme_settings`
  const token = await vexo.post('/publishing/v2/vexo_subscribe', { channel, connection_id: vexo.connection_id })
  const elsewhere = channel.replace(grace, '12')
  // The token was made for Grace's channel, so it must not open the same channel of another
  // church.
  expect(await vexo.send({ type: 'subscribe', channel: elsewhere, token })).toMatchObject({
    type: 'subscription_refused',
  })
  expect(await vexo.send({ type: 'subscribe', channel, token })).toEqual({ type: 'subscribed', channel })

  const theme = service.control.add({ type: 'ThemeSettings', church: grace, attributes: { primary_color: '#AA0000' } })
  // Wait first, announce second: an event that came in between would be lost.
  const heard = vexo.next()
  service.control.announce({ ...theme, change: 'created' })
  expect(await heard).toMatchObject({
    event: 'publishing.kirkway.v2.events.theme_settings.created',
    data: { data: { id: theme.id, links: { self: `${api}/publishing/v2/theme_settings/${theme.id}` } } },
  })
  vexo.close()
})

test('the push stream begins with what was announced in the last seconds', async () => {
  const { type, id } = service.control.add({ type: 'CheckIn', church: grace })
  service.control.announce({ type, id, change: 'created' })
  // This makes the first announcement six seconds old, outside the five that the stream is asked
  // to go back, without the test having to wait.
  service.control.moveClock({ by: 6000 })
  service.control.announce({ type, id, change: 'updated' })
  const channel = `organization-${grace}.check-ins.kirkway.v2.events.check_in`
  // The socket opens after both announcements, so what it hears comes from the past. The first
  // frame settles the promise, and it must be the update, not the creation.
  const socket = new WebSocket(`${api.replace('http', 'ws')}/push-stream?channels=${channel}&seconds_back=5`)
  const frame = await new Promise<PushStreamFrame>((resolve) => {
    socket.onmessage = ({ data }) => resolve(JSON.parse(data))
  })
  expect(frame).toMatchObject({
    channel,
    message: {
      meta: { routing_key: 'check-ins.kirkway.v2.events.check_in.updated' },
      data: { id, links: { self: `${api}/check-ins/v2/check_ins/${id}` } },
    },
  })
  socket.close()
})

test('church search: by place, by distance, by name; hidden campuses only when asked for', async () => {
  const client = localClients.development
  // Here the app itself gets a token with its client id and secret; no person is signed in.
  const oauth = {
    grant_type: 'client_credentials',
    scope: 'kirkway',
    client_id: client.id,
    client_secret: client.secret,
  }
  const app = await (await fetch(`${api}/oauth/token`, { method: 'POST', body: JSON.stringify(oauth) })).json()
  const find = async (search: string) => {
    const headers = { authorization: `Bearer ${app.access_token}` }
    const page: Page = await (
      await fetch(`${api}/global/v2/campuses?include=organization&${search}`, { headers })
    ).json()
    return page.data.map(({ attributes }) => attributes['name'])
  }
  expect(await find('where[zip]=60201,United States')).toEqual(['Evanston'])
  // The order is part of the check: the nearest campus comes first.
  expect(await find('where[location]=42.05,-87.69')).toEqual([
    'Evanston',
    'Lincoln Park',
    'Harbor Chapel',
    'Riverside Church',
  ])
  // Neither campus has "grace" in the name shown, so the filter must look at more than that name.
  expect(await find('where[location]=42.05,-87.69&where[name]=grace')).toEqual(['Evanston', 'Lincoln Park'])
  expect(await find('where[include_hidden]=true&where[organization_subdomain]=grace')).toHaveLength(3)
  // An unknown subdomain gives an empty list, not an answer without `data`, on which `find` would
  // throw.
  expect(await find('where[include_hidden]=true&where[organization_subdomain]=nowhere')).toEqual([])
})
