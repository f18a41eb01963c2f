const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)

// Built like the app that it is compared with.
config.transformer.getTransformOptions = require('../../app/metro.config.cjs').transformer.getTransformOptions

module.exports = config
