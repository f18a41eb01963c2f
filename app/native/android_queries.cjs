const { withAndroidManifest } = require('expo/config-plugins')

const named = (name) => ({ $: { 'android:name': name } })

const viewIntent = (scheme) => ({
  action: [named('android.intent.action.VIEW')],
  data: [{ $: { 'android:scheme': scheme } }],
})

/** Writes the manifest's `<queries>`, in place of the template's one for https. */
module.exports = (config, { schemes, packages }) =>
  withAndroidManifest(config, (android) => {
    android.modResults.manifest.queries = [{ intent: schemes.map(viewIntent), package: packages.map(named) }]
    return android
  })
