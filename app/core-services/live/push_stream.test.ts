import { createElement } from 'react'
import { grace, riverside } from 'stand-in/src/samples/sample_churches.ts'
import { ann } from 'stand-in/src/samples/sample_people.ts'
import type { StandIn } from 'stand-in/src/stand_in.ts'
import { fillPushStreamHandlers } from '../app-state/push_stream_handlers'
import type { Document, Resource } from '../requests/json_api'
import { LoginManager } from '../session/login_manager'
import { enterChurch, showLiveApp } from '../testing/live_app_for_tests'
import { startServiceForTests } from '../testing/service_for_tests'
import { until } from '../testing/until'
import { EnvironmentManager } from './environment_manager'
import { usePushStream } from './push_stream_provider'
import { PushStreamSubscriptions } from './push_stream_subscriptions'

const created = 'check-ins.check_in.created'
const updated = 'check-ins.check_in.updated'
const destroyed = 'check-ins.check_in.destroyed'

let service: StandIn
let app: Awaited<ReturnType<typeof showLiveApp>>
const release: (() => void)[] = []

beforeAll(async () => {
  service = await startServiceForTests('rich')
  app = await showLiveApp()
})
beforeEach(async () => {
  service.control.reset()
  await enterChurch(service, { person: ann.atGrace })
  await until(() => service.control.listeners().pushStream.length === 1)
})
afterEach(async () => {
  for (const unsubscribe of release.splice(0)) unsubscribe()
  globalThis.kirkwayTest?.setAppState('active')
  jest.useRealTimers()
  jest.restoreAllMocks()
  await LoginManager.logoutCurrentPerson()
})
afterAll(async () => {
  app.close()
  await service.close()
})

function checkIn(church = grace) {
  const person = { type: 'Person', id: church === grace ? ann.atGrace : ann.atRiverside }
  const { type, id } = service.control.add({ type: 'CheckIn', church, relationships: { person } })
  return {
    path: `/check-ins/v2/check_ins/${id}`,
    announce: (change: 'created' | 'updated' | 'destroyed') => service.control.announce({ type, id, change }),
  }
}

function subscribe(routingKey: string, settings: object = {}) {
  const callback = jest.fn<void, [Document]>()
  release.push(PushStreamSubscriptions.subscribe({ routingKey, callback, ...settings }))
  return callback
}

const reads = () =>
  service.control.requests({ path: '/check-ins/*' }).map(({ url }) => url.replace(/^.*\/check-ins/, ''))
const aMoment = () => new Promise((resolve) => setTimeout(resolve, 50))

test('a change reaches the area that always wants it, the screens and the subscriptions', async () => {
  const area = jest.fn()
  const onScreen: Resource[] = []
  fillPushStreamHandlers({ checkIn: area })
  function Screen() {
    usePushStream((record) => void onScreen.push(record), [created, updated])
    return null
  }
  await app.show(createElement(Screen))
  const callback = subscribe(updated)
  const { announce } = checkIn()
  announce('created')
  announce('updated')
  await until(() => callback.mock.lastCall && onScreen.length === 2)
  expect(area).toHaveBeenCalledTimes(2)
  expect(area).toHaveBeenCalledWith(onScreen[0])
  expect(callback.mock.lastCall?.[0].data.id).toBe(onScreen[0]?.id)
})

test('of three changes within a second the record is read once, a second after the first', async () => {
  const everyChange = subscribe(updated, { throttled: true, include: ['person'] })
  const creation = subscribe(created, { throttled: true, include: ['person'] })
  const { announce } = checkIn()
  const start = performance.now()
  announce('created')
  announce('updated')
  announce('updated')
  await until(() => everyChange.mock.lastCall)
  expect(performance.now() - start).toBeGreaterThan(990)
  expect(reads()).toHaveLength(1)
  expect([everyChange, creation].map(({ mock }) => mock.calls.length)).toEqual([1, 1])
})

test('all that the subscribers want comes with one reading, and each gets a document of its own', async () => {
  const first = subscribe(created, { include: ['person'] })
  const second = subscribe(created, { include: ['person', 'event'] })
  const picky = subscribe(created, { include: ['station'], verifier: () => false })
  const { announce, path } = checkIn()
  announce('created')
  await until(() => first.mock.lastCall && second.mock.lastCall)
  expect(reads()).toEqual([`${path.replace('/check-ins', '')}?include=person,event`])
  expect(first.mock.lastCall).toEqual(second.mock.lastCall)
  expect(first.mock.lastCall?.[0]).not.toBe(second.mock.lastCall?.[0])
  expect(picky).not.toHaveBeenCalled()
})

test('a destroyed record is not asked for', async () => {
  const callback = subscribe(destroyed)
  checkIn().announce('destroyed')
  await until(() => callback.mock.lastCall)
  expect(callback.mock.lastCall?.[0].data.type).toBe('CheckIn')
  expect(reads()).toEqual([])
})

test('other churches, and what comes while the app is away, change nothing', async () => {
  const callback = subscribe(created)
  checkIn(riverside).announce('created')
  globalThis.kirkwayTest?.setAppState('inactive')
  checkIn().announce('created')
  await aMoment()
  globalThis.kirkwayTest?.setAppState('active')
  await aMoment()
  expect([callback.mock.calls, reads()]).toEqual([[], []])
})

test('changes are held while somebody needs quiet', async () => {
  const callback = subscribe(created)
  PushStreamSubscriptions.pausePushing()
  checkIn().announce('created')
  await aMoment()
  expect(callback).not.toHaveBeenCalled()
  PushStreamSubscriptions.resumePushing()
  await until(() => callback.mock.lastCall)
})

test('the token goes nowhere but to the API, whatever address a record names', async () => {
  const callback = subscribe(created)
  const { path } = checkIn()
  const data = { type: 'CheckIn', id: '1', attributes: {}, links: { self: `https://thief.example${path}` } }
  PushStreamSubscriptions.push({ routingKey: created, data })
  await until(() => callback.mock.lastCall)
  expect(reads()).toHaveLength(1)
})

test('a lost connection goes on behind the last change', async () => {
  jest.spyOn(Math, 'random').mockReturnValue(0)
  const callback = subscribe(destroyed)
  checkIn().announce('destroyed')
  await until(() => callback.mock.lastCall)
  service.control.dropListeners()
  checkIn().announce('destroyed')
  await until(() => callback.mock.calls.length === 2)
  expect(service.control.listeners().pushStream).toHaveLength(1)
})

test('a connection that was lost before any change misses none', async () => {
  jest.spyOn(Math, 'random').mockReturnValue(0)
  const callback = subscribe(destroyed)
  service.control.dropListeners()
  checkIn().announce('destroyed')
  const { now } = Date
  jest.spyOn(Date, 'now').mockImplementation(() => now() + 60_000)
  await until(() => callback.mock.lastCall)
})

test('connects for a signed-in person alone, and only in front', async () => {
  await LoginManager.logoutCurrentPerson()
  await until(() => service.control.listeners().pushStream.length === 0)
  expect(await EnvironmentManager.connectToPushStream(null)).toBe(
    'Must provide an organization ID to connect to push stream',
  )
  globalThis.kirkwayTest?.setAppState('background')
  await EnvironmentManager.connectToPushStream(grace)
  await aMoment()
  expect(service.control.listeners().pushStream).toEqual([])
  globalThis.kirkwayTest?.setAppState('active')
  await until(() => service.control.listeners().pushStream.length === 1)
})
