// A resolver of one's own replaces the preset's, so both that the app needs are chained here.
const reactNative = require('@react-native/jest-preset/jest/resolver.js')
const reanimated = require('react-native-reanimated/jest/resolver.js')

module.exports = (request, options) =>
  reanimated(request, {
    ...options,
    defaultResolver: (name, inner) => reactNative(name, { ...inner, defaultResolver: options.defaultResolver }),
  })
