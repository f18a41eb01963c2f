// The whole app, once more after the phone has ended it, or has taken its screens away.
import { setTimeout as wait } from 'node:timers/promises'
import { Platform } from 'react-native'
import { connectPhoneToService } from '@/core-services/testing/phone_network'

let service: Awaited<ReturnType<typeof connectPhoneToService>>

// The first drawing compiles the whole app, on a fresh and busy machine for minutes.
jest.setTimeout(900_000)

beforeAll(async () => {
  service = await connectPhoneToService('signed-in')
})
afterAll(async () => {
  await takeScreensAway()
  service.close()
})

// Each life has modules of its own.
const drawScreens = () =>
  require('@testing-library/react-native/pure').render(require('react').createElement(require('./app').App))
const takeScreensAway = () => require('@testing-library/react-native/pure').screen.unmount()

async function until(condition: () => unknown) {
  for (let turn = 0; turn < 1000 && !condition(); turn++) await wait(50)
}

async function reach(route: string) {
  const { navigationRef } = require('@/core-services/app-state/visit_port')
  const current = () => navigationRef.current?.getCurrentRoute()?.name
  await until(() => current() === route)
  expect(current()).toBe(route)
}

async function beginAnew() {
  await takeScreensAway()
  testPhone.beginAnew()
  require('@/core-services/testing/phone_network').connectPhone()
}

test('whoever has signed in stays so when the screens are built anew, and when the app was ended', async () => {
  require('./start_up')
  process.env['EXPO_PUBLIC_KIRKWAY_TEST'] = '1'
  await drawScreens()
  while (!globalThis.kirkwayTest) await wait(50)
  await globalThis.kirkwayTest.signIn()
  await reach('ChurchHome')

  await testPhone.lock()
  await takeScreensAway()
  await testPhone.unlock()
  await drawScreens()
  await reach('ChurchHome')

  await beginAnew()
  testPhone.stored.set('startupCache:PublishingStore.boot', 'x'.repeat(3_000_000))
  testPhone.refuseSecrets(2)
  require('./start_up')
  await drawScreens()
  await reach('ChurchHome')
})

test('whoever opens the app that an iPhone has started before it was first unlocked is signed in, too', async () => {
  if (Platform.OS !== 'ios') return
  await beginAnew()
  testPhone.shutStorage()
  const isRestarted = new Promise((resolve) => {
    jest.spyOn(require('@/platform/device/restart'), 'restartApp').mockImplementation(async () => resolve(true))
  })
  require('@/platform/device/app_state').currentAppState()
  await testPhone.lock()
  require('./start_up')
  await drawScreens()
  await wait(1000)
  testPhone.shutStorage(false)
  await testPhone.unlock()
  expect(await Promise.race([isRestarted, wait(5000)])).toBe(true)

  await beginAnew()
  require('./start_up')
  await drawScreens()
  await reach('ChurchHome')
})

test('a church that has left the app since then takes its sheets along, before it says so', async () => {
  await beginAnew()
  await service.control('disturb', { path: '/global/v2/campuses/421', hold: true })
  require('./start_up')
  await drawScreens()
  await reach('ChurchHome')
  const faults = jest.spyOn(console, 'error').mockImplementation(() => {})
  const { screen, fireEvent } = require('@testing-library/react-native/pure')
  require('@/core-services/app-state/visit_port').proposeVisit('/profile/edit')
  await until(() => screen.queryByLabelText('Gender select'))
  fireEvent.press(screen.getByLabelText('Gender select'))
  await until(() => screen.queryByText('Female'))

  await service.control('change', { type: 'Campus', id: '421', attributes: { kirkway_app_enabled: false } })
  await service.control('settle')
  await until(() => testPhone.alerts.length > 0)
  expect(testPhone.alerts).toMatchObject([{ title: 'Sorry!' }])
  expect(faults.mock.calls.filter(([fault]) => /empty, for good/.test(fault))).toEqual([])
})
