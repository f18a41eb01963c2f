import { ann } from 'stand-in/src/samples/sample_people.ts'
import type { StandIn } from 'stand-in/src/stand_in.ts'
import { emitConnectionLost } from '../app-state/app_events'
import { send } from '../requests/send'
import { Uri } from '../requests/uri'
import { Request } from '../signed-requests/request'
import { drawHook } from '../testing/draw_hook'
import { mountTokens, signInForTests, startServiceForTests } from '../testing/service_for_tests'
import { until } from '../testing/until'
import { useConnectionInfo } from './connection_info'
import { useServerInfo } from './server_info'

const healthCheck = '/api/v2/health_check'

let service: StandIn
/** Pauses that were made; they are over at once. */
const pauses: number[] = []
const open: { close: () => void }[] = []

beforeAll(async () => {
  service = await startServiceForTests()
  const { setTimeout: later } = globalThis
  jest.spyOn(globalThis, 'setTimeout').mockImplementation(((work: () => void, delay = 0) => {
    if ([3000, 10_000].includes(delay)) return later(work, 300)
    if (![500, 750, 1000].includes(delay)) return later(work, delay)
    pauses.push(delay)
    return later(work, 1)
  }) as typeof setTimeout)
})
beforeEach(() => {
  service.control.reset()
  globalThis.kirkwayTest?.setReachable(true)
  globalThis.kirkwayTest?.setAppState('active')
})
afterEach(() => {
  for (const screen of open.splice(0)) screen.close()
})
afterAll(() => service.close())

const aMoment = () => new Promise((resolve) => setImmediate(() => setImmediate(resolve)))
const checks = () => service.control.requests({ path: healthCheck })

async function showConnection() {
  const screen = drawHook(useConnectionInfo)
  open.push(screen)
  await until(() => checks().at(-1)?.status === 200)
  service.control.reset()
  pauses.length = 0
  return screen
}

test('a lost connection shows at once; the recovery check asks three times', async () => {
  const screen = await showConnection()
  service.control.disturb({ path: healthCheck, status: 503 })
  service.control.disturb({ path: healthCheck, cut: true })
  service.control.disturb({ path: healthCheck, hold: true })
  emitConnectionLost()
  await until(() => screen.value?.connected === false)
  // A second one has nothing to add to the running check.
  await Promise.all([screen.value?.refresh(), until(() => checks().length === 3)])
  await aMoment()
  expect([checks().length, pauses, screen.value?.connected]).toEqual([3, [750, 750], false])
  expect(checks()[0]?.headers).toMatchObject({ 'cache-control': 'no-cache, no-store, must-revalidate', expires: '0' })

  service.control.settle()
  await screen.value?.refresh()
  await until(() => screen.value?.connected)
})

test('a service that was not found is looked for again', async () => {
  const screen = await showConnection()
  service.control.disturb({ path: healthCheck, status: 503, times: 3 })
  emitConnectionLost()
  await until(() => checks().length === 3)
  expect(screen.value?.connected).toBe(false)
  await until(() => screen.value?.connected)
})

test('a network that is only slow is found by an answer that nobody has waited for', async () => {
  const screen = await showConnection()
  service.control.disturb({ path: healthCheck, hold: true, times: 3 })
  service.control.disturb({ path: healthCheck, cut: true, times: 100 })
  emitConnectionLost()
  // The first three are given up by then.
  await until(() => checks().length >= 6)
  expect(screen.value?.connected).toBe(false)
  const asked = checks().length
  service.control.settle()
  await until(() => screen.value?.connected)
  expect(checks()).toHaveLength(asked)
})

test('whatever the service answers ends the search for it; that it is out of order does not', async () => {
  const screen = await showConnection()
  service.control.disturb({ path: healthCheck, hold: true, times: 100 })
  emitConnectionLost()
  await until(() => screen.value?.connected === false && checks().length === 1)
  service.control.disturb({ path: '/status', status: 502 })
  await send(Uri.api('/status'))
  await aMoment()
  expect(screen.value?.connected).toBe(false)
  await send(Uri.api('/status'))
  await until(() => screen.value?.connected)
})

test('a connection that is lost again at once is given time', async () => {
  const screen = await showConnection()
  emitConnectionLost()
  await until(() => checks().length === 1 && screen.value?.connected)
  emitConnectionLost()
  await until(() => screen.value?.connected === false)
  await new Promise((resolve) => setTimeout(resolve, 300))
  expect(checks()).toHaveLength(1)
  await until(() => screen.value?.connected)
})

test('while the network comes and goes, the next check waits; without a network there is none', async () => {
  const screen = await showConnection()
  globalThis.kirkwayTest?.setReachable(false)
  await until(() => screen.value?.connected === false)
  expect(checks()).toEqual([])
  // The third change within five seconds.
  globalThis.kirkwayTest?.setReachable(true)
  await until(() => screen.value?.connected)
  expect([checks().length, pauses]).toEqual([1, [1000]])
})

test('an app in the background asks nothing and loses nothing; woken up it takes a moment', async () => {
  const screen = await showConnection()
  service.control.disturb({ path: healthCheck, hold: true })
  const refresh = screen.value?.refresh()
  await until(() => checks().length === 1)
  globalThis.kirkwayTest?.setAppState('background')
  globalThis.kirkwayTest?.setReachable(false)
  await refresh
  globalThis.kirkwayTest?.setReachable(true)
  await aMoment()
  expect([checks().length, screen.value?.connected]).toEqual([1, true])
  globalThis.kirkwayTest?.setAppState('active')
  await until(() => checks().length === 2)
  expect(pauses[0]).toBe(500)
})

test('a request that meets maintenance has the status page asked, which begins and ends it', async () => {
  const screen = drawHook(useServerInfo)
  open.push(screen)
  await mountTokens()
  await signInForTests(service, ann.atGrace)
  service.control.disturb({ path: '/people/v2/me', status: 503, times: 2 })
  await expect(Request.get('/people/v2/me')).rejects.toThrow()
  await until(() => service.control.requests({ path: '/status' })[0]?.status)
  await aMoment()
  expect(screen.value?.status).toBe('ok')
  service.control.disturb({ path: '/status', status: 503 })
  await expect(Request.get('/people/v2/me')).rejects.toThrow()
  await until(() => screen.value?.status === 'maintenance')
  // Nobody has pressed anything when they come back to a healthy service.
  for (const state of ['background', 'active'] as const) globalThis.kirkwayTest?.setAppState(state)
  await until(() => screen.value?.status === 'ok')

  const answers: [object, string][] = [
    [{ body: { status_code: 503 } }, 'maintenance'],
    [{ status: 503 }, 'maintenance'],
    [{ cut: true }, 'unreachable'],
    [{ hold: true }, 'unreachable'],
    [{}, 'ok'],
  ]
  for (const [how, expected] of answers) {
    service.control.disturb({ path: '/status', ...how })
    expect(await screen.value?.refetch()).toBe(expected)
    await until(() => screen.value?.status === expected)
  }
})
