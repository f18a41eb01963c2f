// Makes Node as much like a phone as it can be: a build without the test tools, on an engine that lacks things.
const { AppState, Image, Linking } = require('react-native')

process.env.EXPO_PUBLIC_KIRKWAY_TEST = ''

const missingOnPhones = [
  [Array.prototype, 'toSorted'],
  [Array, 'fromAsync'],
  [RegExp, 'escape'],
  [Uint8Array, 'fromBase64'],
  [Map.prototype, 'getOrInsert'],
  ...['Temporal', 'crypto', 'document', 'location', 'history', 'localStorage'].map((name) => [globalThis, name]),
]
for (const [owner, name] of missingOnPhones) delete owner[name]

// The app runs by its own clock and network, not step by step.
globalThis.IS_REACT_ACT_ENVIRONMENT = false

AppState.currentState = 'active'
Linking.getInitialURL.mockResolvedValue(null)
Linking.canOpenURL.mockResolvedValue(false)
// The preset's own throws.
Image.getSize = async (_address, onSize) => onSize?.(1600, 900) ?? { width: 1600, height: 900 }

// Gives lists a size, so that they draw their rows.
require('@shopify/flash-list/jestSetup')

jest.mock('expo-secure-store', () => {
  const items = new Map()
  const checked = (key) => {
    if (!/^[\w.-]+$/.test(key)) throw new TypeError(`The keychain refuses the key "${key}".`)
    return key
  }
  return {
    getItemAsync: async (key) => items.get(checked(key)) ?? null,
    setItemAsync: async (key, value) => void items.set(checked(key), value),
    deleteItemAsync: async (key) => void items.delete(checked(key)),
  }
})
jest.mock('expo-application', () => {
  const { name, version, ios } = require('../../app/app.json').expo
  return {
    applicationId: ios.bundleIdentifier,
    applicationName: name,
    nativeApplicationVersion: version,
    nativeBuildVersion: ios.buildNumber,
    getAndroidId: () => 'a-phone',
    getIosIdForVendorAsync: async () => 'a-phone',
  }
})
jest.mock('expo-location', () => ({
  getForegroundPermissionsAsync: async () => ({ granted: true }),
  requestForegroundPermissionsAsync: async () => ({ granted: true }),
  getCurrentPositionAsync: async () => ({ coords: { latitude: 41.9, longitude: -87.6 } }),
}))
// The preset's mocks of its native modules give no subscriptions.
jest.mock('expo-notifications', () => {
  const subscribe = () => ({ remove() {} })
  const succeed = async () => {}
  return {
    AndroidImportance: {},
    setNotificationHandler() {},
    addPushTokenListener: subscribe,
    addNotificationResponseReceivedListener: subscribe,
    getLastNotificationResponse: () => null,
    getPermissionsAsync: async () => ({ status: 'granted' }),
    getDevicePushTokenAsync: async () => ({ data: 'a'.repeat(64) }),
    getPresentedNotificationsAsync: async () => [],
    setNotificationChannelAsync: succeed,
    setBadgeCountAsync: succeed,
    dismissAllNotificationsAsync: succeed,
    registerTaskAsync: succeed,
  }
})
jest.mock('expo-splash-screen', () => ({ preventAutoHideAsync: async () => {}, setOptions() {}, hide() {} }))
// A page that never loads, but takes commands.
jest.mock('react-native-webview', () => {
  const { Component, createElement } = require('react')
  class WebView extends Component {
    injectJavaScript() {}
    reload() {}
    stopLoading() {}
    render() {
      return createElement('WebView', this.props)
    }
  }
  return { WebView }
})
// These fail while they load.
jest.mock('@react-native-community/datetimepicker', () => ({ __esModule: true, default: 'DateTimePicker' }))
jest.mock('expo-audio', () => ({ setAudioModeAsync: async () => {} }))
jest.mock('expo-video', () => ({
  VideoView: 'VideoView',
  useVideoPlayer: () => ({ addListener: () => ({ remove() {} }) }),
}))
