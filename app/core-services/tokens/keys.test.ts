import { refreshRefusals } from 'service-contract'
import { ann } from 'stand-in/src/samples/sample_people.ts'
import type { StandIn } from 'stand-in/src/stand_in.ts'
import { Alert } from '@/platform/windows/alert'
import { appEvents, EVENT_ACCESS_TOKEN_REFRESHED, EVENT_CONNECTION_LOST } from '../app-state/app_events'
import { Configs } from '../monitoring/config_manager'
import { Request } from '../signed-requests/request'
import { clearTokens, watchLogouts } from '../testing/logouts_for_tests'
import { mountTokens, signInForTests, startServiceForTests } from '../testing/service_for_tests'
import { shortenPauses } from '../testing/shorten_pauses'
import { keys } from './keys'
import type { TokenRecord } from './token_record'
import { tokenStore } from './token_store'

const me = '/people/v2/me'
const day = 86_400
const ago = (seconds: number) => ({ created_at: Math.floor(Date.now() / 1000) - seconds })

const alerts = jest.spyOn(Alert, 'alert').mockImplementation(() => {})
const logouts: unknown[] = []
const events: string[] = []
let service: StandIn

beforeAll(async () => {
  watchLogouts(logouts)
  for (const name of [EVENT_ACCESS_TOKEN_REFRESHED, EVENT_CONNECTION_LOST] as const) {
    appEvents.on(name, () => void events.push(name))
  }
  service = await startServiceForTests()
  await mountTokens()
  shortenPauses(500, 1500)
})
beforeEach(async () => {
  await clearTokens()
  // A fresh key allows the next alert.
  Configs.is_auth_v2_enabled = false
  await signInForTests(service, ann.atGrace)
  await keys.getAccessKey('test')
  service.control.reset()
  for (const list of [logouts, events]) list.length = 0
  alerts.mockClear()
})
afterEach(() => {
  globalThis.kirkwayTest?.breakSecureStorage([])
  globalThis.kirkwayTest?.setReachable(undefined)
})
afterAll(() => service.close())

const received = (path: string) => service.control.requests({ path })

test('after the session tokens are taken back, requests go on with the newest token, and back again', async () => {
  Configs.is_auth_v2_enabled = true
  await signInForTests(service, ann.atGrace, ago(8000))
  await Request.get(me)
  const { authToken } = tokenStore

  Configs.is_auth_v2_enabled = false
  await Request.get(me)
  expect(received(me)[1]?.headers['authorization']).toBe(`Bearer ${authToken?.access_token}`)

  await tokenStore.setAuth('access', { ...(authToken as TokenRecord), ...ago(8000) }, 'session_42_1001')
  await Promise.all(Array.from({ length: 10 }, () => Request.get(me)))
  expect(received('/oauth/token')).toHaveLength(2)
  expect(events).toEqual([EVENT_ACCESS_TOKEN_REFRESHED])

  Configs.is_auth_v2_enabled = true
  await Request.get(me)
  expect(received('/oauth/token')).toHaveLength(2)
  expect(received(me).at(-1)?.headers['authorization']).toBe(`Bearer ${(await keys.getStoredKey())?.access_token}`)
})

const loginChanged =
  'Your login information has changed or your account was logged out for security reasons. Please log in again.'
const longAway =
  "It looks like you haven't used Kirkway in the last 90 days. For security, we need you to log in again."
const sessionExpired = 'Your session has expired. Please log in again.'

test.each([
  ['88 days old', ago(88 * day), {}, undefined],
  ['89 days old', ago(89 * day), {}, ['Welcome back!', longAway]],
  ['revoked', ago(8000), { status: 401, body: refreshRefusals.revoked }, ['Login', loginChanged]],
  ['an impersonation', { ...ago(8000), access_token: 'imp_1' }, {}, ['Session expired', sessionExpired]],
  ['a guest of no known church', { ...ago(8000), access_token: 'org_1' }, {}, ['Session expired', sessionExpired]],
  ['a guest of a church', { ...ago(8000), access_token: 'org_1', subdomain: 'grace' }, {}, undefined],
])('an expired key that is %s', async (_, changes, answer, alert) => {
  await signInForTests(service, ann.atGrace, changes)
  if ('status' in answer) service.control.disturb({ path: '/oauth/token', ...answer })
  const found = await Promise.all([keys.getAccessKey('test'), keys.getAccessKey('test')])
  expect(found[0]).toBe(found[1])
  expect(found[0] === 'invalid_access_key_token').toBe(!!alert)
  expect(alerts.mock.calls.map(([title, text]) => [title, text])).toEqual(alert ? [alert] : [])
  expect(!!tokenStore.authToken).toBe(!alert)
  expect(received('/oauth/token').length + received('/sessions/tokens').length).toBeLessThanOrEqual(1)
})

test('a new key that has run out already, by a clock that is fast, is announced to nobody who would renew it again', async () => {
  await signInForTests(service, ann.atGrace, ago(8000))
  const key = { access_token: 'new', refresh_token: 'next', expires_in: 7200, ...ago(8000) }
  service.control.disturb({ path: '/oauth/token', body: key })
  expect(await keys.getAccessKey('test')).toBe('new')
  expect(events).toEqual([])
})

test('an outage during the renewal leaves the login alone', async () => {
  await signInForTests(service, ann.atGrace, ago(8000))
  service.control.disturb({ path: '/oauth/token', status: 500, times: 4 })
  await expect(Request.get(me)).rejects.toMatchObject({ status: 401 })
  expect(received('/oauth/token')).toHaveLength(4)
  expect(logouts).toEqual([])
  expect((await Request.get(me)).data.id).toBe(ann.atGrace)
})

test.each([
  [true, 1, []],
  [false, 0, [EVENT_CONNECTION_LOST]],
])('an unreadable secure storage, online: %s', async (reachable, logoutCount, expectedEvents) => {
  globalThis.kirkwayTest?.setReachable(reachable)
  globalThis.kirkwayTest?.breakSecureStorage(['get'])
  expect(await keys.getAccessKey('test')).toBe('invalid_access_key_token')
  expect([logouts.length, events, alerts.mock.calls]).toEqual([logoutCount, expectedEvents, []])
})

test('the application key is shared, and an answer comes even when there is none to be had', async () => {
  await keys.clear()
  await Promise.all(Array.from({ length: 10 }, () => Request.signedGlobal(`${service.url}/global/v2/countries`)))
  expect(received('/oauth/token')).toHaveLength(1)

  keys.clearApplicationKey()
  service.control.disturb({ path: '/oauth/token', status: 500, times: 12 })
  expect(await keys.getApplicationKey()).toBe('invalid_application_key_token')
  expect(received('/oauth/token')).toHaveLength(7)
  globalThis.kirkwayTest?.setReachable(false)
  expect(await keys.getApplicationKey()).toBeUndefined()
  expect(events).toEqual([EVENT_CONNECTION_LOST])
})

test('a guest key is asked for once, and tells from then on that a guest is here', async () => {
  const [key] = await Promise.all([keys.getGuestToken('grace'), keys.getGuestToken('grace')])
  expect(received('/sessions/tokens')).toHaveLength(1)
  expect(await keys.getStoredKey()).toEqual(key)
  expect([await keys.isOrgToken(), await keys.isImpersonationToken()]).toEqual([true, false])
  await signInForTests(service, ann.atGrace)
  expect(await keys.isOrgToken()).toBe(false)
})
