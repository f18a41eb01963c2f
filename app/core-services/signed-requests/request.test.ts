import { ann } from 'stand-in/src/samples/sample_people.ts'
import { LateAnswerError } from '../app-state/late_answers'
import { runLogout } from '../app-state/session_control'
import { getRequestPath } from '../requests/json_api'
import { mayHaveArrived } from '../requests/passing_failure'
import { ownedBy, whilePatient, withPatience } from '../requests/patience'
import { NetworkError } from '../requests/request_errors'
import { Uri } from '../requests/uri'
import { serviceForTests } from '../testing/service_for_tests'
import { until } from '../testing/until'
import { tokenStore } from '../tokens/token_store'
import { Request } from './request'

const directory = '/people/v2/directory_people'
const me = `/people/v2/people/${ann.atGrace}`

const service = serviceForTests(ann.atGrace)

const received = (path: string) => service.control.requests({ path })

test('a search text arrives as it was typed, on the first page and on the next', async () => {
  const typed = 'Food & Faith #2 100%'
  for (const first_name of ['Ann', 'Bo', 'Cleo']) {
    service.control.add({
      type: 'Person',
      church: '42',
      attributes: { first_name, last_name: typed, status: 'active' },
    })
  }
  const found = await Request.getAll(
    getRequestPath({ path: directory, params: { where: { name: typed }, per_page: 2 } }),
  )
  expect(found.data).toHaveLength(3)
  expect(found.links).not.toHaveProperty('next')
  const texts = received(directory).map(({ url }) => new URL(url).searchParams.get('where[name]'))
  expect(texts).toEqual([typed, typed])
})

test('every request says which phone, build and person it comes from', async () => {
  await Request.get(me, { headers: { 'X-CVN-API-Version': '2018-08-01' } })
  expect(received(me)[0]?.headers).toMatchObject({
    authorization: `Bearer ${tokenStore.authToken?.access_token}`,
    accept: 'application/vnd.api+json',
    'user-agent': expect.stringMatching(/^Kirkway\/[\d.]+ \(.+, .+, .+, .+\)$/),
    'x-unique-device-id': Uri.uniqueId,
    'x-kirkway-build': expect.stringMatching(/^\d+$/),
    'x-cvn-api-version': '2018-08-01',
  })
})

test('a read is repeated after an outage, and its last failure can still be read', async () => {
  service.control.disturb({ path: me, status: 500, times: 2 })
  const start = Date.now()
  const error = await Request.get(me).catch((failure) => failure)
  expect(Date.now() - start).toBeGreaterThanOrEqual(1000)
  expect(received(me)).toHaveLength(2)
  expect(error.message).toBe(`HTTP 500 for ${Uri.api(me)}`)
  expect(await error.errors()).toBe('This answer was asked for: 500.')
})

test.each([
  ['its answer got lost after the work', 1, { cut: true, afterWork: true }],
  ['the service failed', 1, { status: 500 }],
  ['there were too many requests', 2, { status: 429 }],
  ['the token had expired', 2, { refuse: 'expired' }],
] as const)('when %s, a write is sent %i times', async (_, times, disturbance) => {
  const path = `${me}/phone_numbers`
  service.control.disturb({ path, ...disturbance })
  const body = { data: { attributes: { number: '5550100099' } } }
  const outcome = await Request.post(path, body).catch((failure) => failure)
  expect(received(path)).toHaveLength(times)
  expect(outcome instanceof Error).toBe(times === 1)
})

test('a request with a time limit ends like one without a network, and a write is not repeated', async () => {
  service.control.disturb({ path: me, hold: true })
  const error = await Request.patch(me, { data: {} }, { timeLimit: 50 }).catch((failure) => failure)
  expect(NetworkError.check(error)).toBe(true)
  // On a busy machine the time may be over before the request has left.
  expect(received(me).length).toBeLessThan(2)
})

test('methods go out in upper case, an empty answer is the empty text', async () => {
  const response = await Request.signed(Uri.api(me), { method: 'patch', body: '{"data":{"attributes":{}}}' })
  expect(response.ok).toBe(true)
  expect(received(me)[0]?.method).toBe('PATCH')
  const { data } = await Request.post(`${me}/phone_numbers`, { data: { attributes: { number: '5550100099' } } })
  expect(await Request.delete(`${me}/phone_numbers/${data.id}`)).toBe('')
  for (const text of [' ', 'OK']) {
    jest.spyOn(globalThis, 'fetch').mockResolvedValueOnce(new Response(text))
    expect(await Request.post(me)).toBe('')
  }
})

test('a church page opens signed in, with the whole path behind it', async () => {
  const address = new URL(await Request.signedLogin('/giving?fund=3&source=kwa'))
  expect(Object.fromEntries(address.searchParams)).toEqual({
    token: tokenStore.authToken?.access_token,
    redirect: '/giving?fund=3&source=kwa',
  })
})

test('a write that was given up ends at once and sends nothing more, while another one beside it goes on', async () => {
  const path = `${me}/phone_numbers`
  const numberOf = (number: string) => ({ data: { attributes: { number } } })
  const post = (number: string) => Request.post(path, numberOf(number))
  service.control.disturb({ path, hold: true, times: 2 })
  const behind = ownedBy(new AbortController().signal, () => post('5550100001'))
  const form = new AbortController()
  const written = withPatience(form.signal, async () => {
    await post('5550100002').catch(() => undefined)
    await post('5550100003')
  })
  await until(() => received(path).length === 2)
  form.abort()
  expect(await written.catch(mayHaveArrived)).toBe(true)
  service.control.settle()
  await behind
  await post('5550100004')
  const sent = received(path).map(({ body }) => (body as ReturnType<typeof numberOf>).data.attributes.number)
  expect(sent).toEqual(['5550100001', '5550100002', '5550100004'])
})

test('a write whose first step ends after the logout sends nothing in the next person’s name', async () => {
  const path = `${me}/phone_numbers`
  service.control.disturb({ path: me, hold: true })
  let endSheet = () => {}
  const sheet = new Promise<void>((resolve) => (endSheet = resolve))
  const firstSteps = [() => Request.get(me), () => whilePatient(sheet)]
  const written = firstSteps.map((firstStep) =>
    ownedBy(new AbortController().signal, async () => {
      await firstStep()
      await Request.post(path, { data: { attributes: { number: '5550100004' } } })
    }),
  )
  const outcomes = Promise.allSettled(written)
  await until(() => received(me).length === 1)
  await runLogout(async () => {})
  service.control.settle()
  endSheet()
  expect(await outcomes).toEqual(firstSteps.map(() => ({ status: 'rejected', reason: expect.any(LateAnswerError) })))
  expect(received(path)).toEqual([])
})
