const { getDefaultConfig } = require('expo/metro-config')
const { requireReleaseSettings } = require('./native/release_settings.cjs')

const config = getDefaultConfig(__dirname)

// As React Native does without Expo: a module runs when something of it is first used, and not when it is imported.
// Those that have to run although nobody uses them stand in root/start_up.ts.
const transformOptions = {
  transform: {
    inlineRequires: true,
    experimentalImportSupport: false,
    nonInlinedRequires: require('./first_modules.cjs'),
  },
}

config.transformer.getTransformOptions = async (_entries, { dev, platform }) => {
  // Xcode and Android Studio come by here too, and may not have the settings of the shell that made their projects.
  if (!dev && (platform === 'ios' || platform === 'android')) requireReleaseSettings(process.env)
  return transformOptions
}

// For a machine on which several builds run side by side.
if (process.env.KIRKWAY_WORKERS) config.maxWorkers = Number(process.env.KIRKWAY_WORKERS)

module.exports = config
