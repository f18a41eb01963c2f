// What a test waits for may have to be compiled first, on a fresh and busy machine for many seconds.
require('@testing-library/react-native/dist/config').configure({ asyncUtilTimeout: 45_000 })
// Native modules that have no counterpart under Node: the mocks that the libraries ship.
jest.mock('react-native-worklets', () => require('react-native-worklets/src/mock'))
require('react-native-gesture-handler/jestSetup')
jest.mock('react-native-keyboard-controller', () => require('react-native-keyboard-controller/jest'))
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default)
jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
)
jest.mock('@react-native-community/netinfo', () => require('@react-native-community/netinfo/jest/netinfo-mock.js'))
// This one ships none, and its commands want a real view.
jest.mock('lottie-react-native', () => {
  const { Component, createElement } = require('react')
  return class LottieView extends Component {
    play() {}
    render() {
      return createElement('LottieView', this.props)
    }
  }
})
// These end in views of the phone, which a test can look up by name.
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }))
jest.mock('react-native-pdf', () => ({ __esModule: true, default: 'Pdf' }))
jest.mock('react-native-maps', () => ({ __esModule: true, default: 'Map', Marker: 'MapMarker', Circle: 'MapCircle' }))
jest.mock('@preeternal/react-native-cookie-manager', () => ({ clearAllStores: async () => true }))
// The library's own mock claims every link.
jest.mock('@stripe/stripe-react-native', () => ({
  ...require('@stripe/stripe-react-native/jest/mock.js'),
  handleURLCallback: async () => false,
  PlatformPayButton: 'PlatformPayButton',
}))
// Large, and with timers of its own. The crash reporter's test takes the real one.
jest.mock('@sentry/react-native', () => {
  const calls = ['init', 'addBreadcrumb', 'captureException', 'captureMessage', 'captureFeedback', 'setTag', 'setUser']
  return {
    ...Object.fromEntries(calls.map((name) => [name, jest.fn()])),
    withScope: (callback) => callback({ setTag() {}, setLevel() {} }),
    reactNavigationIntegration: () => ({ registerNavigationContainer() {} }),
    httpClientIntegration: () => ({}),
    screenshotIntegration: () => ({}),
  }
})
