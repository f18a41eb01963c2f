import type { ServiceCall } from '@/platform/testing/test_object'
import { Configs } from './configs'
import { LogManager } from './log_manager'
import { uILogAlert } from './ui_log_alert'

const calls = (service: string): ServiceCall[] =>
  globalThis.kirkwayTest?.serviceCalls.filter((call) => call.service === service) ?? []

beforeAll(() => LogManager.init())
beforeEach(() => {
  globalThis.kirkwayTest?.serviceCalls.splice(0)
  Object.assign(Configs, { is_sentry_enabled: true, is_datadog_enabled: false })
  Object.assign(LogManager, { isDdInitialized: true, buildNumber: 4700, lastAppCrashEventId: undefined })
})

test('an entry goes where its level and the configuration let it', () => {
  LogManager.debug('startup', 'Quiet')
  LogManager.info('startup', 'Loaded', { count: 1 })
  expect(calls('crash reporter').map(({ details }) => details[0])).toEqual([
    { category: 'startup', message: 'Loaded', level: 'info', data: { count: 1 } },
  ])
  expect(calls('user monitoring')).toEqual([])

  Configs.is_datadog_enabled = true
  const data = { names: ['Ann'] }
  LogManager.debug('startup', 'Quiet', data)
  data.names.push('Bo')
  LogManager.buildNumber = 4699
  LogManager.debug('startup', 'Old build')
  expect(calls('user monitoring').map(({ details }) => details)).toEqual([
    ['debug', '[startup] Quiet', { names: ['Ann'] }],
  ])
})

test('whatever is thrown can be logged, and network failures are counted in place of reported', () => {
  LogManager.error(42 as unknown, { a: 1 })
  LogManager.error(new TypeError('Network request failed'))
  LogManager.error(new Error('invalid http response 500'))
  const [event, ...more] = calls('crash reporter').filter(({ operation }) => operation === 'event')
  expect(event?.details[0]).toMatchObject({
    exception: { values: [{ value: 'Unknown error: number' }] },
    extra: { a: 1, error: 42 },
  })
  expect(more).toEqual([])
  expect(calls('usage analytics').map(({ details }) => details)).toMatchObject([
    ['kwa_error', { location: 'Network error' }],
    ['kwa_error', { location: 'Network error' }],
  ])
})

test('no note holds the answer of the service, or anybody’s mail address', () => {
  const response = { url: 'https://files.example/a?signature=secret', _bodyText: 'Ann has asked for prayer' }
  const error = Object.assign(new Error('HTTP 404'), { response })
  LogManager.warn('request', 'Attempt 1 failed', { args: { error } })
  LogManager.error(error, { error })
  uILogAlert({ title: 'Email invite sent', message: 'An invite has been sent to bo@example.com to join.' })
  const told = JSON.stringify(calls('crash reporter'))
  expect(told.match(/HTTP 404/g)?.length).toBeGreaterThan(2)
  expect(told).toContain('sent to … to join')
  expect(told).not.toMatch(/secret|prayer|bo@/)
})

test('a failure of logging never reaches the caller', () => {
  LogManager.addMetadata('org', null)
  LogManager.withScope(() => {
    throw new Error('Oh')
  })
  expect(calls('usage analytics').map(({ details }) => details[1])).toMatchObject([
    { location: 'Log manager - addMetadata' },
    { location: 'Log manager - withScope' },
  ])
})

test('feedback without a crash gets an event of its own', () => {
  LogManager.captureFeedback({ name: 'Ann', email: '', comments: 'Help' })
  const [event, feedback] = calls('crash reporter')
  expect(event?.details[0]).toMatchObject({
    exception: { values: [{ value: 'User feedback captured without an event' }] },
  })
  expect(feedback?.details[0]).toMatchObject({ event_id: expect.stringMatching(/./), comments: 'Help' })
})
