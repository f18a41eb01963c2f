import { createElement } from 'react'
import { grace } from 'stand-in/src/samples/sample_churches.ts'
import { ann } from 'stand-in/src/samples/sample_people.ts'
import type { StandIn } from 'stand-in/src/stand_in.ts'
import { LogManager } from '../monitoring/log_manager'
import { LoginManager } from '../session/login_manager'
import { enterChurch, showLiveApp } from '../testing/live_app_for_tests'
import { startServiceForTests } from '../testing/service_for_tests'
import { shortenPauses } from '../testing/shorten_pauses'
import { until } from '../testing/until'
import { useVexo, useVexoReconnection } from './use_vexo'
import type { VexoEvent } from './vexo_client'

const notifications = `kirkway.notifications.people.${ann.atGrace}`
const letters = `${notifications}.letters`
const menus = `organization-${grace}.publishing.kirkway.v2.events.kirkway_app_menu`
const subscribePath = `/notifications/v2/people/${ann.atGrace}/vexo_subscribe`

let service: StandIn
let app: Awaited<ReturnType<typeof showLiveApp>>

beforeAll(async () => {
  jest.spyOn(Math, 'random').mockReturnValue(0)
  shortenPauses(500, 1000, 2000, 4000, 5000, 8000, 16_000)
  service = await startServiceForTests('rich')
  app = await showLiveApp()
})
beforeEach(async () => {
  service.control.reset()
  await enterChurch(service, { person: ann.atGrace })
})
afterEach(async () => {
  await app.show(null)
  await LoginManager.logoutCurrentPerson()
})
afterAll(async () => {
  app.close()
  await service.close()
})

const connections = () => service.control.listeners().vexo
const timesJoined = (name: string) =>
  connections().flatMap(({ channels }) => channels.filter((it) => it === name)).length
const publish = (event: string, data: unknown) => service.control.publish({ channel: letters, event, data })

interface Listening {
  heard: VexoEvent[]
  events?: string | string[]
}

function Listener({ heard, events = 'letter.created' }: Listening) {
  useVexo(subscribePath, letters, events, (event) => void heard.push(event))
  return null
}

const listen = (...all: Listening[]) =>
  app.show(all.map((props) => createElement(Listener, { key: all.indexOf(props), ...props })))

test('two screens share one subscription, which ends with the last of them', async () => {
  const first: VexoEvent[] = []
  const second: VexoEvent[] = []
  await listen({ heard: first }, { heard: second, events: ['letter.created', 'letter.read'] })
  await until(() => timesJoined(letters) > 0)
  publish('letter.created', { data: { id: '1' } })
  await until(() => first.length === 1 && second.length === 1)
  expect(first).toEqual([{ event: 'letter.created', data: { data: { id: '1' } } }])
  expect(timesJoined(letters)).toBe(1)

  await listen({ heard: first })
  publish('letter.created', { data: { id: '2' } })
  await until(() => first.length === 2)
  expect([second.length, timesJoined(letters)]).toEqual([1, 1])

  await app.show(null)
  await until(() => timesJoined(letters) === 0)
  expect(timesJoined(notifications)).toBe(1)
})

test('a family of events is heard under one name, whether documents come as text or not', async () => {
  const heard: VexoEvent[] = []
  await listen({ heard, events: 'reaction.*' })
  await until(() => timesJoined(letters) === 1)
  publish('reaction.created', JSON.stringify({ data: { id: '1' } }))
  publish('reaction.created', 'no document')
  publish('reactions', {})
  publish('reaction.destroyed', { data: { id: '1' } })
  await until(() => heard.length === 2)
  expect(heard.map(({ event, data }) => [event, data.data.id])).toEqual([
    ['reaction.created', '1'],
    ['reaction.destroyed', '1'],
  ])
})

test('in the background there is no connection; back in front there is a new one', async () => {
  const heard: VexoEvent[] = []
  await listen({ heard })
  const publishingTokens = () => service.control.requests({ path: '/publishing/v2/vexo_subscribe' })
  await until(() => timesJoined(letters) === 1 && timesJoined(menus) === 1)
  const [before] = connections()
  const asked = publishingTokens().length

  globalThis.kirkwayTest?.setAppState('inactive')
  globalThis.kirkwayTest?.setAppState('background')
  await until(() => connections().length === 0)
  globalThis.kirkwayTest?.setAppState('active')
  await until(() => timesJoined(letters) === 1 && timesJoined(menus) === 1)
  expect(connections()).toHaveLength(1)
  expect(connections()[0]?.id).not.toBe(before?.id)
  expect(publishingTokens()).toHaveLength(asked + 1)
  publish('letter.created', {})
  await until(() => heard.length === 1)
})

test('a lost connection is made again, and those who may have missed something hear of it', async () => {
  const heard: VexoEvent[] = []
  const missed = jest.fn()
  function Reader() {
    useVexoReconnection(missed)
    return createElement(Listener, { heard })
  }
  await app.show(createElement(Reader))
  await until(() => timesJoined(letters) === 1 && timesJoined(menus) === 1)
  service.control.disturb({ path: '/vexo', cut: true })
  service.control.disturb({ path: '/global/v2/vexo_connect', status: 422 })
  for (const path of [subscribePath, '/publishing/v2/vexo_subscribe']) service.control.disturb({ path, status: 422 })
  service.control.dropListeners()
  expect(missed).not.toHaveBeenCalled()
  await until(() => timesJoined(letters) === 1 && timesJoined(menus) === 1 && timesJoined(notifications) === 1)
  expect(missed).toHaveBeenCalledTimes(1)
  publish('letter.created', {})
  await until(() => heard.length === 1)
})

test.each([
  ['a refusal', 403, false],
  ['an outage', 500, true],
])('after %s met six times, a channel is given up or not', async (_, status, isAskedFor) => {
  service.control.disturb({ path: subscribePath, status, times: 100 })
  const log = jest.spyOn(LogManager, 'info').mockClear()
  const pauses = jest.mocked(setTimeout).mockClear()
  await listen({ heard: [] })
  await until(() => log.mock.calls.filter((call) => JSON.stringify(call).includes(letters)).length >= 6)
  expect(pauses.mock.calls.some(([, length]) => length === 16_000)).toBe(isAskedFor)
})

test('a logout ends the connection', async () => {
  await until(() => connections().length === 1)
  await LoginManager.logoutCurrentPerson()
  await until(() => connections().length === 0)
})
