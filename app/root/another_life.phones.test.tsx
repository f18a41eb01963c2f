// The whole app, once more after the phone has ended it, or has taken its screens away.
import { setTimeout as wait } from 'node:timers/promises'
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

async function reach(route: string) {
  const { navigationRef } = require('@/core-services/app-state/visit_port')
  const current = () => navigationRef.current?.getCurrentRoute()?.name
  for (let turn = 0; turn < 1000 && current() !== route; turn++) await wait(50)
  expect(current()).toBe(route)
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

  await takeScreensAway()
  testPhone.beginAnew()
  testPhone.stored.set('startupCache:PublishingStore.boot', 'x'.repeat(3_000_000))
  testPhone.refuseSecrets(2)
  require('@/core-services/testing/phone_network').connectPhone()
  require('./start_up')
  await drawScreens()
  await reach('ChurchHome')
})
