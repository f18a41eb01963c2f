const { withAppDelegate } = require('expo/config-plugins')
const addAfter = require('./into_template.cjs')

// Or the system would keep the service's answers, on the disk, too, and hand them to the next person who signs in.
const noCache = `
    URLCache.shared.memoryCapacity = 0
    URLCache.shared.diskCapacity = 0`

module.exports = (config) =>
  withAppDelegate(config, (appDelegate) => {
    addAfter(appDelegate, 'let delegate = ReactNativeDelegate()', noCache)
    return appDelegate
  })
