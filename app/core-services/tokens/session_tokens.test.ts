import { refreshRefusals, tokenPrefixes } from 'service-contract'
import { grace, riverside } from 'stand-in/src/samples/sample_churches.ts'
import { ann, contacts } from 'stand-in/src/samples/sample_people.ts'
import type { StandIn } from 'stand-in/src/stand_in.ts'
import { deviceInfo } from '@/platform/device/device_info'
import { secureStorage } from '@/platform/storage/secure_storage'
import { storage } from '@/platform/storage/storage'
import { Alert } from '@/platform/windows/alert'
import { Configs } from '../monitoring/config_manager'
import { LogManager } from '../monitoring/log_manager'
import { useAccessToken } from '../session/access_token'
import { Request } from '../signed-requests/request'
import { clearTokens, watchLogouts } from '../testing/logouts_for_tests'
import { mountTokens, signInForTests, startServiceForTests } from '../testing/service_for_tests'
import { shortenPauses } from '../testing/shorten_pauses'
import { useGuestToken } from './guest_token'
import { useImpersonationToken } from './impersonation_token'
import { keys } from './keys'
import { SessionTokenProvider } from './session_token_provider'
import type { TokenRecord } from './token_record'
import { tokenStore } from './token_store'

const me = '/people/v2/me'
const campuses = '/global/v2/campuses'
const nowInSeconds = () => Math.floor(Date.now() / 1000)
const tenTimes = <Result>(work: () => Promise<Result>) => Promise.all(Array.from({ length: 10 }, work))

const alerts = jest.spyOn(Alert, 'alert').mockImplementation(() => {})
const logouts: unknown[] = []
let service: StandIn

beforeAll(async () => {
  // Everything is logged, so that the check of the logs misses nothing.
  Object.assign(Configs, { is_datadog_enabled: true, is_remote_debug_enabled: true, datadog_log_minimum_build: 0 })
  LogManager.isDdInitialized = true
  watchLogouts(logouts)
  service = await startServiceForTests('rich')
  await mountTokens()
  shortenPauses(1000)
})

let timeAhead = 0
const realNow = Date.now
beforeEach(async () => {
  // Past the pause after a logout alert.
  timeAhead += 3000
  jest.spyOn(Date, 'now').mockImplementation(() => realNow() + timeAhead)
  await clearTokens()
  service.control.reset()
  alerts.mockClear()
  logouts.length = 0
  Configs.is_auth_v2_enabled = true
})
afterAll(() => service.close())

const received = (path: string) => service.control.requests({ path })
const bearers = (path: string) => received(path).map(({ headers }) => headers['authorization']?.replace('Bearer ', ''))

const signIn = (person = ann.atGrace, changes: Partial<TokenRecord> = {}) => signInForTests(service, person, changes)

const expiredAt = (seconds: number) => ({ created_at: nowInSeconds() - seconds })

/** All that any log was told, errors included. */
function logText(): string {
  const readable = (_name: string, value: unknown) =>
    value instanceof Error ? { ...value, name: value.name, message: value.message, cause: value.cause } : value
  return JSON.stringify(globalThis.kirkwayTest?.serviceCalls, readable)
}

afterEach(async () => {
  const used = service.control.requests().flatMap(({ headers, body }) => {
    const { refresh_token = '' } = (body ?? {}) as { refresh_token?: string }
    return [headers['authorization']?.replace('Bearer ', '') ?? '', refresh_token]
  })
  const log = logText()
  expect(log).toContain('Auth v2')
  for (const token of used.filter(Boolean)) expect(log).not.toContain(token.slice(-7))
})

/** Enters a contact of Grace Church and the code that was sent to it. */
async function verify(kind: 'email_address' | 'phone_number', contact: string): Promise<string> {
  const { data } = await Request.post('/global/v2/verified_contacts', {
    data: {
      type: 'VerifiedContact',
      attributes: { [kind]: contact },
      relationships: { organization: { data: { id: grace } } },
    },
  })
  const path = `/global/v2/verified_contacts/${data.id}`
  if (!data.attributes.code_sent_at) await Request.post(`${path}/resend`)
  const code = /\d{6}/.exec(service.control.messages({ to: contact }).at(-1)?.text ?? '')?.[0]
  await Request.post(`${path}/verify`, { data: { attributes: { code } } })
  return data.id
}

test('the code of a known e-mail address signs the person in', async () => {
  const token = await useAccessToken().init(await verify('email_address', contacts.oneMatch), ann.atGrace, grace)
  const text = JSON.stringify(token)
  expect(await secureStorage.get('session_42_1001')).toBe(text)
  expect(await secureStorage.get('com.kirkway.access_key')).toBe(text)
  expect(JSON.parse((await storage.get('@CurrentTokenType')) ?? '')).toMatchObject({
    state: { authType: 'access', storageId: 'session_42_1001' },
  })

  expect((await Request.get(me)).data.id).toBe(ann.atGrace)
  expect(received(me)[0]?.headers).toMatchObject({
    authorization: `Bearer ${token.access_token}`,
    'x-kirkway-build': deviceInfo.buildNumber,
    'x-unique-device-id': expect.stringMatching(/.+/),
  })
})

test('a child cannot sign in, and nobody is logged out for it', async () => {
  const contact = await verify('phone_number', contacts.onlyChildren)
  const [child] = (await Request.get(`/global/v2/verified_contacts/${contact}/people`)).data
  await expect(useAccessToken().init(contact, child.id, grace)).rejects.toMatchObject({ name: 'UnderAgeUserError' })
  expect([logouts, tokenStore.authToken]).toEqual([[], undefined])
})

describe("the app's own token", () => {
  test('ten church searches at once ask for one', async () => {
    await tenTimes(() => Request.get(campuses))
    expect(received('/oauth/token')).toHaveLength(1)
    expect(new Set(bearers(campuses))).toEqual(new Set([tokenStore.appToken?.access_token]))
  })

  test.each([
    [299, 1],
    [301, 0],
  ])('with %i seconds left it is renewed %i times', async (seconds, renewals) => {
    await Request.get(campuses)
    const { appToken } = tokenStore
    if (appToken) tokenStore.setAppToken({ ...appToken, created_at: nowInSeconds(), expires_in: seconds })
    await Request.get(campuses)
    expect(received('/oauth/token')).toHaveLength(1 + renewals)
  })

  test.each(['expired', 'revoked'] as const)(
    'refused as %s it is renewed, whether somebody is signed in or not',
    async (reason) => {
      for (const prepare of [clearTokens, signIn]) {
        await prepare()
        await Request.get(campuses)
        service.control.endTokens({ kind: 'app', reason })
        const answers = await Promise.all([1, 2, 3].map(() => Request.get(campuses)))
        for (const { data } of answers) expect(data.length).toBeGreaterThan(0)
      }
      const grants = received('/oauth/token').map(({ body }) => (body as { grant_type: string }).grant_type)
      expect(grants).toEqual(['client_credentials', 'client_credentials', 'client_credentials'])
    },
  )

  test('that cannot be had fails the search, with the reason', async () => {
    service.control.disturb({ path: '/oauth/token', status: 401, body: { error: 'invalid_client' }, times: 2 })
    const error = await Request.get(campuses).catch((failure) => failure)
    expect(error).toMatchObject({
      name: 'FailedToRetrieveAppTokenError',
      message: '[AUTH] [AUTH] invalid_client',
      result: { name: 'AppTokenRevokedError' },
    })
  })
})

describe("a person's token", () => {
  test.each([1, 10])('refused as expired: %i reads at once get their data after one refresh', async (count) => {
    await signIn()
    service.control.endTokens()
    await Promise.all(Array.from({ length: count }, () => Request.get(me)))
    expect(received(me)).toHaveLength(2 * count)
    expect(received('/oauth/token')).toHaveLength(1)
  })

  test('refused as revoked logs out once, with one alert', async () => {
    await signIn()
    service.control.endTokens({ reason: 'revoked' })
    const read = () => Request.get(me).catch(({ name }) => name)
    expect(await Promise.all([read(), read()])).toEqual(['TokenRevokedError', 'TokenRevokedError'])
    expect(logouts).toHaveLength(1)
    expect(alerts.mock.calls).toEqual([
      ['Your login information has changed or your account was logged out for security reasons. Please log in again.'],
    ])
  })

  test('that has been replaced may be refused in any way without ending the login', async () => {
    await signIn()
    service.control.disturb({ path: me, refuse: 'revoked', hold: true })
    const read = Request.get(me)
    while (received(me).length === 0) await new Promise((resolve) => setTimeout(resolve, 5))
    const newer = await signIn(ann.atGrace, { created_at: nowInSeconds() + 1 })
    service.control.settle()
    expect((await read).data.id).toBe(ann.atGrace)
    expect(bearers(me)[1]).toBe(newer.access_token)
    expect(logouts).toEqual([])
  })

  test.each([
    ['the service is gone', { cut: true, times: 2 }, { name: 'NetworkError' }],
    ['the service fails', { status: 500, times: 2 }, { message: 'Failed to refresh token: HTTP 500' }],
  ])('the login stays when %s during a refresh', async (_, disturbance, failure) => {
    await signIn(ann.atGrace, expiredAt(8000))
    service.control.disturb({ path: '/oauth/token', ...disturbance })
    await expect(Request.get(me)).rejects.toMatchObject(failure)
    expect(logouts).toEqual([])
    expect((await Request.get(me)).data.id).toBe(ann.atGrace)
  })

  test('the login stays when the keychain refuses the renewed token', async () => {
    await signIn(ann.atGrace, expiredAt(8000))
    globalThis.kirkwayTest?.breakSecureStorage(['set'])
    expect((await Request.get(me)).data.id).toBe(ann.atGrace)
    service.control.endTokens()
    expect((await Request.get(me)).data.id).toBe(ann.atGrace)
    globalThis.kirkwayTest?.breakSecureStorage([])
    expect(logouts).toEqual([])
  })

  test.each([
    [
      'after more than 90 days',
      expiredAt(7_776_010),
      1,
      "It looks like you haven't used Kirkway in the last 90 days. For security, we need you to log in again.",
    ],
    [
      'without a refresh token',
      { ...expiredAt(8000), refresh_token: undefined },
      0,
      'Your login information has changed or your account was logged out for security reasons. Please log in again.',
    ],
  ])('%s the person has to log in again', async (_, changes, requests, text) => {
    await signIn(ann.atGrace, changes as Partial<TokenRecord>)
    service.control.disturb({ path: '/oauth/token', status: 401, body: refreshRefusals.revoked })
    await expect(Request.get(me)).rejects.toThrow()
    expect(alerts.mock.calls).toEqual([[text]])
    expect(received('/oauth/token')).toHaveLength(requests)
    expect(tokenStore.authToken).toBeUndefined()
  })

  test("a church switch during a refresh: what is asked later carries the new church's token", async () => {
    const old = await signIn(ann.atGrace, expiredAt(8000))
    service.control.disturb({ path: '/oauth/token', hold: true })
    const read = Request.get(me)
    while (received('/oauth/token').length === 0) await new Promise((resolve) => setTimeout(resolve, 5))

    const current = await signIn(ann.atRiverside)
    expect((await Request.get(me)).data.id).toBe(ann.atRiverside)
    service.control.settle()
    await read
    expect((await Request.get(me)).data.id).toBe(ann.atRiverside)
    expect(tokenStore.authToken).toEqual(current)

    const saved = JSON.parse((await secureStorage.get(`session_${grace}_${ann.atGrace}`)) ?? '')
    expect(saved.refresh_token).not.toBe(old.refresh_token)
    expect(await keys.getStoredKey()).toEqual(current)
  })

  test("the end of a former church's login leaves the present one alone", async () => {
    await signIn(ann.atGrace, expiredAt(8000))
    service.control.disturb({ path: '/oauth/token', hold: true, status: 401, body: refreshRefusals.revoked })
    const read = Request.get(me).catch((error) => error)
    while (received('/oauth/token').length === 0) await new Promise((resolve) => setTimeout(resolve, 5))
    await signIn(ann.atRiverside)
    service.control.settle()
    expect(await read).toMatchObject({ name: 'TokenRevokedError' })
    expect([logouts, alerts.mock.calls]).toEqual([[], []])
  })
})

describe('a guest', () => {
  test("comes in by the church's own host, however its name was typed", async () => {
    const token = await useGuestToken().init(' Grace ')
    expect(token).toMatchObject({ subdomain: 'grace', access_token: expect.stringMatching(`^${tokenPrefixes.guest}`) })
    expect(received('/sessions/tokens')[0]?.url).toContain('//grace.')
    expect(tokenStore.state).toMatchObject({ authType: 'guest', storageId: 'session_guest' })
    expect((await Request.get('/people/v2/')).data.id).toBe(grace)
  })

  test.each([
    ['grace.church', 'Unable to access the organization.', 0],
    [
      'nowhere',
      'Kirkway is no longer available for this campus or your church. Please contact your church for help.',
      1,
    ],
  ])('of "%s" is told "%s"', async (subdomain, text, requests) => {
    await expect(useGuestToken().init(subdomain)).rejects.toThrow()
    expect(alerts.mock.calls).toEqual([[text]])
    expect(received('/sessions/tokens')).toHaveLength(requests)
  })

  test("without a church's name is refused quietly", async () => {
    await expect(useGuestToken().init('  ')).rejects.toThrow('Subdomain is required')
    expect(logouts).toEqual([])
  })

  test('with an expired token gets the next one from the church, one for ten reads', async () => {
    const token = await useGuestToken().init('grace')
    await tokenStore.setAuth('guest', { ...token, ...expiredAt(8000) }, 'session_guest')
    await tenTimes(() => Request.get('/people/v2/'))
    expect(received('/sessions/tokens')).toHaveLength(2)
    expect(tokenStore.authToken?.subdomain).toBe('grace')
  })
})

describe('a one-time login link', () => {
  const openLink = () => {
    const link = new URL(service.control.loginLink({ person: '1002' }))
    return { id: link.pathname.split('/').at(-1) ?? '', subdomain: link.hostname.split('.')[0] ?? '' }
  }

  test('signs in as its person until the token runs out, and never shows in a log', async () => {
    await signIn(ann.atRiverside)
    const { id, subdomain } = openLink()
    const token = await useImpersonationToken().init(subdomain, id, grace)
    expect(tokenStore.state).toMatchObject({ authType: 'impersonation', storageId: 'session_42_1002' })
    expect((await Request.get(me)).data.id).toBe('1002')

    await tokenStore.setAuth(
      'impersonation',
      { ...token, created_at: nowInSeconds(), expires_in: 200 },
      'session_42_1002',
    )
    await expect(Request.get(me)).rejects.toThrow()
    expect(alerts.mock.calls).toEqual([['Your session has expired. Please log in again.']])

    await expect(useImpersonationToken().init(subdomain, id, grace)).rejects.toMatchObject({
      message: '[AUTH] Failed to create impersonation: [AUTH] Impersonation token invalid or expired',
    })
    expect(alerts).toHaveBeenLastCalledWith('We were unable to log you in at this time. Please try again.')
    expect(logText()).not.toContain(id)
  })

  test("without a church's id leaves no token behind that nobody would find", async () => {
    const { id, subdomain } = openLink()
    const token = await useImpersonationToken().init(subdomain, id)
    expect(tokenStore.state).toMatchObject({ authToken: token, storageId: undefined })
    await SessionTokenProvider.rehydrate(grace, '1002', token)
    expect(JSON.parse((await secureStorage.get('session_42_1002')) ?? '')).toEqual(token)
  })
})

test('a stored session becomes the current one, unless it is already', async () => {
  const token = await signIn()
  const write = jest.spyOn(secureStorage, 'set')
  await SessionTokenProvider.rehydrate(grace, ann.atGrace, token)
  expect(write).not.toHaveBeenCalled()
  const other = service.control.signIn({ person: ann.atRiverside }).token as TokenRecord
  await SessionTokenProvider.rehydrate(riverside, ann.atRiverside, other)
  expect(tokenStore.state).toMatchObject({ authToken: other, storageId: `session_${riverside}_${ann.atRiverside}` })
})
