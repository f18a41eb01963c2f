const { withMainApplication } = require('expo/config-plugins')

const start = 'super.onCreate()'
const noRepeats =
  'com.facebook.react.modules.network.NetworkingModule.setCustomClientBuilder { it.retryOnConnectionFailure(false) }'

/** Android's HTTP library sends a request again by itself when a connection breaks, a donation too. */
module.exports = (config) =>
  withMainApplication(config, (android) => {
    const { contents } = android.modResults
    if (contents.includes(noRepeats)) return android
    if (!contents.includes(start)) throw new Error(`MainApplication has no "${start}" to switch off repeats after.`)
    android.modResults.contents = contents.replace(start, `${start}\n    ${noRepeats}`)
    return android
  })
