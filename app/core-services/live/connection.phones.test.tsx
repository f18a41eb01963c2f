import { renderHook, waitFor } from '@testing-library/react-native'
import { DeviceEventEmitter } from 'react-native'
import { useConnectionInfo } from './connection_info'

jest.mock('../requests/growing_pause', () => ({ growingPause: () => 60_000 }))

test('whoever leaves a Wi-Fi that leads nowhere is connected as soon as another network takes over', async () => {
  const answer = jest.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('Network request failed'))
  const { result } = await renderHook(useConnectionInfo)
  await waitFor(() => expect(result.current.connected).toBe(false))
  answer.mockImplementation(async () => new Response('{}'))
  DeviceEventEmitter.emit('netInfo.networkStatusDidChange', { type: 'cellular', isConnected: true, details: {} })
  await waitFor(() => expect(result.current.connected).toBe(true))
})
