import { renderHook } from '@testing-library/react-native/pure'
import * as Notifications from 'expo-notifications'
import { until } from '@/core-services/testing/until'
import { useDeviceRegistration } from './device_token'

test('whoever refuses notifications is asked once, though the question puts the app away for a moment', async () => {
  const ask = jest.spyOn(Notifications, 'requestPermissionsAsync')
  await renderHook(() => useDeviceRegistration('1001'))
  await until(() => ask.mock.calls.length > 0)
  await new Promise((resolve) => setTimeout(resolve, 500))
  expect(ask).toHaveBeenCalledTimes(1)
})
