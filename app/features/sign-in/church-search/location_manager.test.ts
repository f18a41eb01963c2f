import { checkLocationPermission, type LocationPermission, requestLocationPermission } from '@/platform/device/location'
import { openSettings } from '@/platform/navigation/links'
import { Alert } from '@/platform/windows/alert'
import { LocationManager } from './location_manager'

jest.mock('@/platform/device/location')
jest.mock('@/platform/navigation/links')
const check = jest.mocked(checkLocationPermission)
const request = jest.mocked(requestLocationPermission)

const ask = (question: 'peekLocationPermissions' | 'checkLocationPermissions') =>
  new Promise((answer) => LocationManager[question](answer))

function begin(known: LocationPermission | 'undetermined', found: LocationPermission, answer: LocationPermission) {
  jest.clearAllMocks()
  LocationManager.locationPermission = known
  check.mockResolvedValue(found)
  request.mockResolvedValue(answer)
}

test.each([
  // known        the system says  peek   once asked  allowed  the person was asked
  ['undetermined', 'denied', true, 'granted', true, true],
  ['undetermined', 'denied', true, 'blocked', false, true],
  ['undetermined', 'blocked', false, 'granted', false, false],
  ['undetermined', 'granted', true, 'granted', true, false],
  ['unavailable', 'granted', true, 'granted', true, false],
  ['denied', 'denied', false, 'granted', true, true],
  ['blocked', 'blocked', false, 'granted', false, false],
  // Changed in the phone's settings, without the app's own way there.
  ['blocked', 'granted', true, 'granted', true, false],
  ['granted', 'blocked', true, 'blocked', true, false],
] as const)('known as %s, found %s: usable %s; the answer %s allows it: %s', async (...row) => {
  const [known, found, peek, answer, isAllowed, isAsked] = row
  begin(known, found, answer)
  expect(await ask('peekLocationPermissions')).toBe(peek)
  expect(request).not.toHaveBeenCalled()

  begin(known, found, answer)
  expect(await ask('checkLocationPermissions')).toBe(isAllowed)
  expect(request).toHaveBeenCalledTimes(isAsked ? 1 : 0)
})

test('only whoever has refused isn’t offered it again', async () => {
  begin('undetermined', 'denied', 'denied')
  expect(await ask('peekLocationPermissions')).toBe(true)
  expect(await ask('peekLocationPermissions')).toBe(true)
  expect(await ask('checkLocationPermissions')).toBe(false)
  expect(await ask('peekLocationPermissions')).toBe(false)
})

test('after a visit to the settings the system is asked anew', async () => {
  begin('blocked', 'granted', 'granted')
  jest.mocked(openSettings).mockResolvedValue()
  const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {})
  LocationManager.changePermissionsInSettingAlert()
  alert.mock.lastCall?.[2]?.find(({ text }) => text === 'Open Settings')?.onPress?.()
  expect(openSettings).toHaveBeenCalled()
  expect(await ask('checkLocationPermissions')).toBe(true)
})
