import { until } from '@/core-services/testing/until'
import { storage } from '@/platform/storage/storage'

const phone = { supportedBiometrics: jest.fn(), hasEnrolledBiometric: jest.fn(), authenticate: jest.fn() }
const keyOfEarlierVersion = '@PersonStore:BiometricAuthEnabled'

/** The settings as the next start of the app finds them. */
async function start() {
  jest.resetModules()
  jest.doMock('@/platform/storage/storage', () => ({ storage }))
  jest.doMock('@/platform/device/local_authentication', () => phone)
  const { Alert } = await import('@/platform/windows/alert')
  const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {})
  const { BiometricStore } = await import('./biometric_store')
  await BiometricStore.restored
  const { drawHook } = await import('@/core-services/testing/draw_hook')
  const { useBiometrics } = await import('./use_biometrics')
  const hook = drawHook(useBiometrics)
  await until(() => hook.value)
  return { hook, alert }
}

beforeEach(async () => {
  jest.clearAllMocks()
  await storage.multiRemove(await storage.keys())
  phone.supportedBiometrics.mockResolvedValue(['fingerprint', 'face'])
  phone.hasEnrolledBiometric.mockResolvedValue(true)
})

test('the lock goes on once the owner is recognised, and off without a question', async () => {
  const { hook, alert } = await start()
  await until(() => hook.value?.type === 'Face ID')
  phone.authenticate.mockResolvedValueOnce({ success: false, error: 'user_cancel' })
  await hook.value?.enroll()
  expect(alert).toHaveBeenCalledWith('Oops!', "We couldn't access Face ID. Please re-enable in your system settings.")
  expect((await start()).hook.value?.enabled).toBe(false)

  phone.authenticate.mockResolvedValueOnce({ success: true })
  const again = await start()
  await until(() => again.hook.value?.type)
  await again.hook.value?.enroll()
  expect(phone.authenticate).toHaveBeenLastCalledWith({ promptMessage: 'Require Face ID to access Kirkway' })
  const later = await start()
  expect(later.hook.value).toMatchObject({ enabled: true, lastAuthCompletion: 0 })
  later.hook.value?.disable()
  expect((await start()).hook.value?.enabled).toBe(false)
})

test('a phone that has learned nobody’s face offers no lock', async () => {
  phone.hasEnrolledBiometric.mockResolvedValue(false)
  const { hook } = await start()
  await until(() => phone.hasEnrolledBiometric.mock.calls.length)
  await new Promise(setImmediate)
  expect(hook.value?.type).toBeNull()
})

test('the lock of an earlier version stays on', async () => {
  await storage.set(keyOfEarlierVersion, 'true')
  expect((await start()).hook.value?.enabled).toBe(true)
  expect(await storage.get(keyOfEarlierVersion)).toBeNull()
  expect((await start()).hook.value?.enabled).toBe(true)
})

test('settings of an earlier version that can’t be read stay where they are', async () => {
  await storage.set(keyOfEarlierVersion, '{')
  expect((await start()).hook.value?.enabled).toBe(false)
  expect(await storage.get(keyOfEarlierVersion)).toBe('{')
})
