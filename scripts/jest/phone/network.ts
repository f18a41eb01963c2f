// What the phone knows of its network. The library's own JavaScript tells each new listener at once how things stand.
import { NativeModules, Platform } from 'react-native'

Object.assign(NativeModules['RNCNetInfo'], {
  addListener() {},
  removeListeners() {},
  configure() {},
  getCurrentState: async () => ({
    type: 'wifi',
    isConnected: true,
    details: {},
    // Google's word, wrong behind some filters. An iPhone has none.
    ...(Platform.OS === 'android' && { isInternetReachable: false }),
  }),
})
jest.mock('@react-native-community/netinfo', () => jest.requireActual('@react-native-community/netinfo'))
