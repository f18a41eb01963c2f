const { withMainActivity } = require('expo/config-plugins')
const addAfter = require('./into_template.cjs')

// Android gives an activity that it restores, or opens from the list of recent apps, the link that first started it.
const forgetOldLink = `
    if (savedInstanceState != null || intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0) {
      intent = android.content.Intent(android.content.Intent.ACTION_MAIN)
    }`

const takeNewLink = `

  override fun onNewIntent(intent: android.content.Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }`

module.exports = (config) =>
  withMainActivity(config, (activity) => {
    addAfter(activity, 'override fun onCreate(savedInstanceState: Bundle?) {', forgetOldLink)
    addAfter(activity, 'super.onCreate(null)\n  }', takeNewLink)
    return activity
  })
