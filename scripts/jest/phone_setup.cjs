// Makes Node as much like a phone as it can be: a build without the test tools, on an engine that lacks things, amid a
// system with its own mind.
const { ActionSheetIOS, Alert, DeviceEventEmitter, Image, Linking, NativeModules, Platform } = require('react-native')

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

// The person has travelled: `Date` keeps the time zone in which the app was started, everything else has the new one.
const { DateTimeFormat } = Intl
Intl.DateTimeFormat = Object.assign(
  function TravelledFormat(locales, options) {
    return new DateTimeFormat(locales, { timeZone: 'America/Chicago', ...options })
  },
  { prototype: DateTimeFormat.prototype, supportedLocalesOf: DateTimeFormat.supportedLocalesOf },
)

const eventSource = { addListener() {}, removeListeners() {} }

/**
 * `DeviceEventEmitter.emit('appStateDidChange', { app_state: 'background' })` puts the app away. An iPhone's begins before
 * it is in front.
 */
NativeModules.AppState = {
  ...eventSource,
  getConstants: () => ({ initialAppState: Platform.OS === 'ios' ? 'inactive' : 'active' }),
  getCurrentAppState: (answer) => void setTimeout(() => answer({ app_state: 'active' })),
}
jest.mock('react-native/Libraries/AppState/AppState', () =>
  jest.requireActual('react-native/Libraries/AppState/AppState'),
)

/** The question covers the app, which takes that for a stay behind, also when the system answers by itself. */
const mockAsk = async (answer) => {
  const states = [Platform.OS === 'ios' ? 'inactive' : 'background', 'active']
  for (const app_state of states) {
    await new Promise((resolve) => setTimeout(resolve))
    DeviceEventEmitter.emit('appStateDidChange', { app_state })
  }
  return answer
}

/** None shows while the app is put away, and Android takes one away, unanswered, for the next. */
globalThis.alertsOnScreen = []
Alert.alert = (title, message, buttons = [{ text: 'OK' }], options = {}) => {
  if (require('react-native').AppState.currentState === 'background') return
  const earlier = Platform.OS === 'android' ? [] : globalThis.alertsOnScreen
  globalThis.alertsOnScreen = [...earlier, { title, message, buttons, options }]
}

globalThis.phoneWindows = require('./phone_windows.cjs')
jest.mock('react-native/Libraries/Modal/Modal', () => jest.requireActual('react-native/Libraries/Modal/Modal'))
jest.mock('react-native/Libraries/Modal/RCTModalHostViewNativeComponent', () => ({
  __esModule: true,
  default: require('./phone_windows.cjs').ModalHost,
}))
jest.mock('react-native-screens', () => {
  const screens = jest.requireActual('react-native-screens')
  const { withWindows } = require('./phone_windows.cjs')
  return Object.create(screens, { ScreenStackItem: { value: withWindows(screens.ScreenStackItem) } })
})

/** The library's own JavaScript tells each new listener at once how things stand. */
Object.assign(NativeModules.RNCNetInfo, {
  ...eventSource,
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

Linking.getInitialURL.mockResolvedValue(null)
Linking.canOpenURL.mockResolvedValue(false)
const offers = jest.fn()
/** It answers when it has gone. */
ActionSheetIOS.showActionSheetWithOptions = Object.assign(
  (options, answer) => {
    const close = require('./phone_windows.cjs').openSystemWindow('A list of choices')
    offers(options, (index) => close(() => answer(index)))
  },
  { mock: offers.mock },
)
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
  requestForegroundPermissionsAsync: () => mockAsk({ granted: true }),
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
    // Android says so before anybody was asked.
    getPermissionsAsync: async () => ({ status: 'denied' }),
    requestPermissionsAsync: () => mockAsk({ status: 'denied' }),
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
