const neededSettings = [
  'EXPO_PUBLIC_WEB_DOMAIN',
  'EXPO_PUBLIC_OAUTH_CLIENT_ID',
  'EXPO_PUBLIC_OAUTH_CLIENT_SECRET',
  'EXPO_PUBLIC_MAKER_API_DOMAIN',
  'EXPO_PUBLIC_APP_STORE_ID',
  'EXPO_PUBLIC_SCHEDULING_APP_STORE_ID',
]

/** Fails, with one sentence, unless these settings make an app that can be given to people. */
function requireReleaseSettings(settings) {
  const missing = neededSettings.filter((name) => !settings[name])
  if (missing.length > 0) {
    throw new Error(`A release needs more settings, in app/.env.local or in the environment: ${missing.join(', ')}.`)
  }
  const { EXPO_PUBLIC_WEB_DOMAIN: domain, EXPO_PUBLIC_KIRKWAY_TEST: isForTests } = settings
  // The app takes the last two labels of a host for the domain.
  if (!/^[a-z\d-]+\.[a-z\d-]+$/.test(domain)) {
    throw new Error(`EXPO_PUBLIC_WEB_DOMAIN must be a domain of two labels, such as kirkway.example, not "${domain}".`)
  }
  if (isForTests === '1') throw new Error('Unset EXPO_PUBLIC_KIRKWAY_TEST for a release: it lets the test tools in.')
}

module.exports = { neededSettings, requireReleaseSettings }
