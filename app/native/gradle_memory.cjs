const { withGradleProperties } = require('expo/config-plugins')

const key = 'org.gradle.jvmargs'

/** A release is made smaller as a whole, for which the template's 2 GB don't last with the payments SDK in it. */
module.exports = (config) =>
  withGradleProperties(config, (android) => {
    const others = android.modResults.filter((entry) => entry.key !== key)
    android.modResults = [...others, { type: 'property', key, value: '-Xmx4096m -XX:MaxMetaspaceSize=1024m' }]
    return android
  })
