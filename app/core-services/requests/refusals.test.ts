import { ann } from 'stand-in/src/samples/sample_people.ts'
import type { StandIn } from 'stand-in/src/stand_in.ts'
import { secureStorage } from '@/platform/storage/secure_storage'
import { Alert } from '@/platform/windows/alert'
import { appEvents, EVENT_MAINTENANCE_MODE, LOGIN_EVENT } from '../app-state/app_events'
import { registerSessionControl, runLogout, whileDeletingLogin } from '../app-state/session_control'
import { Configs } from '../monitoring/configs'
import { Request } from '../signed-requests/request'
import { mountTokens, signInForTests, startServiceForTests } from '../testing/service_for_tests'
import { tokenStore } from '../tokens/token_store'
import { Uri } from './uri'

const me = `/people/v2/people/${ann.atGrace}`
const loginChanged =
  'Your login information has changed or your account was logged out for security reasons. Please log in again.'

let service: StandIn
const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {})
const loggedOutFor = jest.fn()
let now = Date.now()

beforeAll(async () => {
  service = await startServiceForTests()
  await mountTokens()
  registerSessionControl({
    currentIds: () => ({ organizationId: '42', personId: ann.atGrace }),
    async errorLogoutCurrentPerson(error: Error) {
      await runLogout(async () => {
        loggedOutFor(error.name)
        await tokenStore.clearAuth()
      })
      return true
    },
  } as never)
})
beforeEach(async () => {
  jest.clearAllMocks()
  // Past the pause between two logout alerts.
  now += 10_000
  jest.spyOn(Date, 'now').mockImplementation(() => now)
  service.control.reset()
  await signInForTests(service, ann.atGrace)
})
afterAll(() => service.close())

const received = (path: string) => service.control.requests({ path })
const readTimes = (count: number) => Promise.allSettled(Array.from({ length: count }, () => Request.get(me)))

test.each([
  [404, undefined],
  [503, me],
])('a %i is final after one attempt', async (status, announced) => {
  const heard = jest.fn()
  const stop = appEvents.on(EVENT_MAINTENANCE_MODE, heard)
  service.control.disturb({ path: me, status, times: 2 })
  await expect(Request.get(me)).rejects.toThrow()
  stop()
  expect(received(me)).toHaveLength(1)
  expect(heard.mock.calls).toEqual(announced ? [[Uri.api(announced)]] : [])
})

test('an answer to the former session neither ends the present one nor is asked for again in its name', async () => {
  service.control.disturb({ path: me, hold: true, refuse: 'revoked' })
  const late = Request.get(me).catch((error) => error)
  while (received(me).length === 0) await new Promise(setImmediate)
  await runLogout(() => tokenStore.clearAuth())
  const { access_token } = await signInForTests(service, ann.atRiverside)
  service.control.settle()
  expect(await late).toBeInstanceOf(Error)
  expect(received(me)).toHaveLength(1)
  expect(loggedOutFor).not.toHaveBeenCalled()
  expect(tokenStore.authToken?.access_token).toBe(access_token)
})

describe('with the older access key', () => {
  beforeEach(() => {
    Configs.is_auth_v2_enabled = false
  })
  afterAll(() => {
    Configs.is_auth_v2_enabled = true
  })

  test('requests carry the newest token; without any, the service is not asked', async () => {
    await Request.get(me)
    expect(received(me)[0]?.headers['authorization']).toBe(`Bearer ${tokenStore.authToken?.access_token}`)

    await secureStorage.remove('com.kirkway.access_key')
    const refused = await Request.get(me).catch((response) => response)
    expect(refused.status).toBe(401)
    expect(await refused.json()).toEqual({ errors: [{ detail: 'Invalid access key token' }] })
    expect(received(me)).toHaveLength(1)
  })

  test('a revoked login is ended once, and so is the next one', async () => {
    for (const login of [1, 2]) {
      appEvents.emit(LOGIN_EVENT)
      service.control.disturb({ path: me, refuse: 'revoked', times: 2 })
      await readTimes(2)
      expect(loggedOutFor).toHaveBeenCalledTimes(login)
      expect(alert).toHaveBeenCalledTimes(login)
    }
    expect(alert.mock.lastCall).toEqual(['Login', loginChanged, [{ text: 'Log in', isPreferred: true }]])
  })
})

test('a login that is being deleted is not said to have changed, and one that is revoked later is', async () => {
  service.control.endTokens({ reason: 'revoked', person: ann.atGrace })
  await whileDeletingLogin(() => readTimes(2))
  expect(loggedOutFor).not.toHaveBeenCalled()
  expect(alert).not.toHaveBeenCalled()
  await readTimes(1)
  expect(loggedOutFor).toHaveBeenCalledTimes(1)
})
