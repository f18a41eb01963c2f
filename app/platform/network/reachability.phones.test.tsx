import { DeviceEventEmitter } from 'react-native'
import { onReachabilityChange, refreshReachability } from './reachability'

const wifi = { type: 'wifi', isConnected: true, isInternetReachable: false, details: {} }
const say = (state: object) => DeviceEventEmitter.emit('netInfo.networkStatusDidChange', { ...wifi, ...state })

test('only another network, or none, is a change, whatever the phone thinks of the internet behind it', async () => {
  const heard: unknown[] = []
  expect(await refreshReachability()).toBe(true)
  onReachabilityChange((reachable) => heard.push(reachable))
  await new Promise((resolve) => setTimeout(resolve, 20))
  for (const details of [{ strength: 40 }, { strength: 60 }]) say({ details })
  expect(heard).toEqual([])
  // Who leaves the building goes on by another network at once.
  say({ type: 'cellular' })
  // Such as a satellite's, to which the library gives no name.
  say({ type: 'unknown', isConnected: false })
  say({ type: 'none', isConnected: false })
  say({ type: 'wifi' })
  expect(heard).toEqual([true, true, false, true])
})
