// Parts of the phone that only have to be there.
import { Linking } from 'react-native'
import { ask as mockAsk } from './life'

jest.mocked(Linking.getInitialURL).mockResolvedValue(null)
jest.mocked(Linking.canOpenURL).mockResolvedValue(false)
// Gives lists a size, so that they draw their rows.
require('@shopify/flash-list/jestSetup')

jest.mock('expo-application', () => {
  const { name, version, ios } = require('../../../app/app.json').expo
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
