const { withAndroidManifest } = require('expo/config-plugins')

/** The payments SDK claims the address under which web pages get the photos that are taken for them. */
module.exports = (config) =>
  withAndroidManifest(config, (android) => {
    const { manifest } = android.modResults
    manifest.$['xmlns:tools'] ??= 'http://schemas.android.com/tools'
    manifest.application[0].provider = [
      { $: { 'android:name': 'com.reactnativestripesdk.StripeFileProvider', 'tools:node': 'remove' } },
    ]
    return android
  })
