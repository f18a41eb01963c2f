import { runLogout } from '@/core-services/app-state/session_control'
import { PersonStore } from '@/core-services/session/person_store'
import { PersonStoreKeys } from '@/core-services/session/person_store_keys'
import { serviceForTests, signInForTests } from '@/core-services/testing/service_for_tests'
import { until } from '@/core-services/testing/until'
import { keys } from '@/core-services/tokens/keys'
import { push } from '@/platform/push/push'
import { storage } from '@/platform/storage/storage'
import { updateBadgeCount } from './badge_count'
import { BACKGROUND_NOTIFICATION_TASK, PushToken } from './push_token'

const gateway = '/push-gateway/v2/devices'
const service = serviceForTests('1001')

beforeEach(async () => {
  jest.restoreAllMocks()
  await storage.remove(PersonStoreKeys.DevicePushTokenKey)
})

const sent = () => service.control.requests({ path: `${gateway}*` }).map(({ method }) => method)
const register = (pushToken: PushToken, id = '1001') => pushToken.handleRegistration({ data: 'a/b' }, { id })

test('a refused registration is tried again, an accepted one is not repeated', async () => {
  const pushToken = new PushToken()
  service.control.disturb({ path: gateway, status: 422 })
  await register(pushToken)
  expect(pushToken.registeredToken).toBe('')
  await Promise.all([register(pushToken), register(pushToken)])
  expect(sent()).toEqual(['POST', 'POST'])
})

test('a registration whose answer was lost ends with the login, too', async () => {
  const pushToken = new PushToken()
  service.control.disturb({ path: gateway, cut: true, afterWork: true })
  await register(pushToken)
  expect(service.control.devices()).toHaveLength(1)
  await pushToken.handleDeregistration()
  expect(service.control.devices()).toEqual([])
})

test('nobody who leaves waits for a registration that is still on its way: it is ended behind', async () => {
  const pushToken = new PushToken()
  service.control.disturb({ path: gateway, hold: true, afterWork: true })
  const registration = register(pushToken)
  await until(() => service.control.devices().length)
  await pushToken.beginDeregistration()
  service.control.settle()
  await registration
  await until(() => service.control.devices().length === 0)
})

test('a registration that a failed logout has left goes when the next person comes', async () => {
  const earlierRun = new PushToken()
  await register(earlierRun)
  service.control.disturb({ path: `${gateway}/*`, status: 500 })
  await earlierRun.handleDeregistration()
  expect(service.control.devices()).toHaveLength(1)

  await signInForTests(service, '1002')
  await register(new PushToken(), '1002')
  expect(service.control.devices()).toMatchObject([{ token: 'a/b', person_id: '1002' }])
})

test('a phone that a logout has left at the gateway gives up its address, until that has worked', async () => {
  const pushToken = new PushToken()
  await register(pushToken)
  service.control.disturb({ path: `${gateway}/*`, cut: true })
  await pushToken.handleDeregistration()
  const giveUp = jest.spyOn(push, 'giveUpToken').mockRejectedValueOnce(new Error('No network'))
  for (let start = 0; start < 3; start += 1) await new PushToken().endLeftRegistration()
  expect(giveUp).toHaveBeenCalledTimes(2)

  // Whoever signs in next tells the gateway, and has another address.
  await new PushToken().handleRegistration({ data: 'c' }, { id: '1001' })
  expect(service.control.devices()).toMatchObject([{ token: 'c' }])
})

test('an iPhone has the same address again after a refused login: it is registered, and given up, anew', async () => {
  const pushToken = new PushToken()
  const giveUp = jest.spyOn(push, 'giveUpToken')
  for (const logins of [1, 2]) {
    await register(pushToken)
    await pushToken.endLeftRegistration()
    expect(giveUp).toHaveBeenCalledTimes(logins)
  }
})

test('a phone keeps its address for whoever has signed in while the gateway was still being told of the logout', async () => {
  const pushToken = new PushToken()
  await register(pushToken)
  const giveUp = jest.spyOn(push, 'giveUpToken')
  service.control.disturb({ path: `${gateway}/*`, status: 500, delay: 50 })
  await pushToken.beginDeregistration()
  const end = pushToken.endLeftRegistration()
  await signInForTests(service, '1002')
  PersonStore.isLoggedIn = true
  await register(pushToken, '1002')
  await end
  PersonStore.isLoggedIn = false
  expect(giveUp).not.toHaveBeenCalled()
  expect(service.control.devices()).toMatchObject([{ token: 'a/b', person_id: '1002' }])
})

test('neither an impersonation nor a session that is ending registers the phone', async () => {
  await runLogout(() => register(new PushToken()))
  const pushToken = new PushToken()
  // The logout begins while the phone looks up what it has noted.
  jest.spyOn(storage, 'get').mockImplementationOnce(async () => {
    runLogout(() => pushToken.beginDeregistration())
    return null
  })
  await register(pushToken)
  jest.spyOn(keys, 'isImpersonationToken').mockResolvedValue(true)
  await register(new PushToken())
  expect(sent()).toEqual([])
})

const enterChurch = () =>
  Promise.all([
    storage.set(PersonStoreKeys.PersonStoreOrganizationKey, '{"id":"42"}'),
    storage.set(PersonStoreKeys.PersonStorePersonKey, '{"id":"1001"}'),
  ])

test('a count that arrives after a logout sets no badge', async () => {
  const setBadge = jest.spyOn(push, 'setBadge')
  await enterChurch()
  service.control.disturb({ path: '/chat/v2/me', hold: true })
  const counted = updateBadgeCount()
  await until(() => service.control.requests({ path: '/chat/v2/me' }).length)
  await runLogout(async () => {})
  service.control.settle()
  await counted
  expect(setBadge).not.toHaveBeenCalled()
  expect(await storage.get(PersonStoreKeys.PersonChatCountKey)).toBeNull()
})

test('a push in the background has changed the badge when its task ends: then the system may stop the app', async () => {
  require('./push_handling')
  const setBadge = jest.spyOn(push, 'setBadge')
  await enterChurch()
  await push.registerBackgroundTask(BACKGROUND_NOTIFICATION_TASK)
  await globalThis.kirkwayTest?.deliverPush({ payload: { key: 'silent' } }, 'behind')
  expect(setBadge).toHaveBeenCalledTimes(1)
})
