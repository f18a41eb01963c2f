/** Fails, with one sentence, unless these settings make an app that can be given to people. */
function requireReleaseSettings({ EXPO_PUBLIC_WEB_DOMAIN: domain, EXPO_PUBLIC_KIRKWAY_TEST: isForTests }) {
  if (!domain) {
    throw new Error('Set EXPO_PUBLIC_WEB_DOMAIN for a release: without it the app would talk to the stand-in service.')
  }
  // The app takes the last two labels of a host for the domain.
  if (!/^[a-z\d-]+\.[a-z\d-]+$/.test(domain)) {
    throw new Error(`EXPO_PUBLIC_WEB_DOMAIN must be a domain of two labels, such as kirkway.example, not "${domain}".`)
  }
  if (isForTests === '1') throw new Error('Unset EXPO_PUBLIC_KIRKWAY_TEST for a release: it lets the test tools in.')
}

module.exports = { requireReleaseSettings }
