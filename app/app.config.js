// What the native projects are generated from, on top of app.json. The README lists the settings that it reads.
const withAndroidLinks = require('./native/android_links.cjs')
const withAndroidQueries = require('./native/android_queries.cjs')
const withAndroidRequests = require('./native/android_requests.cjs')
const withIosRequests = require('./native/ios_requests.cjs')
const withCameraInPages = require('./native/camera_in_pages.cjs')
const withGradleMemory = require('./native/gradle_memory.cjs')
const otherApps = require('./native/other_apps.cjs')
const privacyManifests = require('./native/privacy_manifest.cjs')

const cameraPermission = 'Kirkway uses the camera when you take a photo or video to share, or for your profile.'
const photosPermission = 'Kirkway uses the photos and videos that you choose to share, or for your profile.'
const microphonePermission = 'Kirkway uses the microphone for the sound of videos that you record.'

/** The ground of the loader that follows the splash. */
const splashGround = { light: '#f7f7f7', dark: '#262626' }

const commonPlugins = [
  // Without the text here, this one would delete the picker's.
  ['expo-audio', { microphonePermission, recordAudioAndroid: false }],
  ['expo-image-picker', { cameraPermission, photosPermission, microphonePermission }],
  [
    'expo-location',
    {
      locationAlwaysPermission: false,
      locationAlwaysAndWhenInUsePermission: false,
      locationFullAccuracyPermission: false,
      motionUsagePermission: false,
    },
  ],
  [
    'expo-notifications',
    { defaultChannel: 'kirkway', enableBackgroundRemoteNotifications: true, icon: './assets/icon/notification.png' },
  ],
  // Keeps the tokens out of Android's backup.
  'expo-secure-store',
  [
    'expo-splash-screen',
    {
      image: './assets/launch/logo.png',
      imageWidth: 150,
      backgroundColor: splashGround.light,
      dark: { image: './assets/launch/logoDark.png', backgroundColor: splashGround.dark },
    },
  ],
  [
    'expo-build-properties',
    {
      // The payments SDK comes as a Swift package, which `pod install` takes only among dynamic frameworks.
      ios: { useFrameworks: 'dynamic' },
      // It also names classes of a library for issuing cards, which the app doesn't have.
      android: { extraProguardRules: '-dontwarn com.stripe.android.pushProvisioning.**' },
    },
  ],
  [withAndroidQueries, otherApps.android],
  withAndroidLinks,
  withAndroidRequests,
  withIosRequests,
  withCameraInPages,
  withGradleMemory,
]

function pluginsWithKeys(env) {
  const merchantIdentifier = env.EXPO_PUBLIC_MERCHANT_IDENTIFIER || undefined
  const androidGoogleMapsApiKey = env.EXPO_PUBLIC_ANDROID_MAPS_KEY
  const { SENTRY_ORG: organization, SENTRY_PROJECT: project } = env
  // It uploads source maps during the build, which fails without an account to take them.
  const uploadsSourceMaps = env.EXPO_PUBLIC_CRASH_REPORTER_ADDRESS && organization && project
  return [
    ['@stripe/stripe-react-native', { merchantIdentifier, enableGooglePay: false }],
    androidGoogleMapsApiKey && ['react-native-maps', { androidGoogleMapsApiKey }],
    uploadsSourceMaps && ['@sentry/react-native/expo', { organization, project }],
  ].filter(Boolean)
}

const httpsLinksOf = (hosts) => ({
  action: 'VIEW',
  autoVerify: true,
  category: ['BROWSABLE', 'DEFAULT'],
  data: hosts.map((host) => ({ scheme: 'https', host })),
})

module.exports = ({ config }) => {
  const { EXPO_PUBLIC_WEB_DOMAIN: domain, GOOGLE_SERVICES_FILE: googleServicesFile } = process.env
  const { APPLE_TEAM_ID: appleTeamId, APP_BUILD_NUMBER: buildNumber = config.ios.buildNumber } = process.env
  // Each church has its pages under a subdomain.
  const hosts = domain && [domain, `*.${domain}`]
  return {
    ...config,
    icon: './assets/icon/icon.png',
    ios: {
      ...config.ios,
      ...(hosts && { associatedDomains: hosts.map((host) => `applinks:${host}`) }),
      ...(appleTeamId && { appleTeamId }),
      buildNumber,
      // Only what https and the system encrypt.
      config: { usesNonExemptEncryption: false },
      privacyManifests,
      infoPlist: { ...config.ios.infoPlist, LSApplicationQueriesSchemes: otherApps.iosSchemes },
    },
    android: {
      ...config.android,
      ...(hosts && { intentFilters: [httpsLinksOf(hosts)] }),
      ...(googleServicesFile && { googleServicesFile }),
      versionCode: Number(buildNumber),
      adaptiveIcon: {
        foregroundImage: './assets/icon/adaptive-foreground.png',
        backgroundImage: './assets/icon/adaptive-background.png',
        monochromeImage: './assets/icon/adaptive-monochrome.png',
      },
      // Videos are filmed by the camera's own app, which has the microphone.
      blockedPermissions: ['android.permission.SYSTEM_ALERT_WINDOW', 'android.permission.RECORD_AUDIO'],
    },
    plugins: [...commonPlugins, ...pluginsWithKeys(process.env)],
  }
}
