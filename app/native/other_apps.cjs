// A phone tells whether another app is there only for the schemes and packages that the app has declared.
const contactSchemes = ['mailto', 'tel', 'sms']
/** Those of app-shell/browser_helper.ts. */
const browserSchemes = ['googlechrome', 'ddgQuickLink', 'firefox', 'touch-https', 'microsoft-edge-https', 'ophttps']
/** `schedulingApp` of core-services/app-state/installed_apps.ts. */
const schedulingApp = { schemes: ['ruradaruviz', 'ruduridaru'], package: 'com.quillmark.Corvane' }

module.exports = {
  iosSchemes: [...browserSchemes, ...schedulingApp.schemes, ...contactSchemes, 'webcal', 'itms-apps'],
  android: {
    schemes: ['https', 'http', ...contactSchemes, 'geo', 'webcal', 'market'],
    packages: [schedulingApp.package, 'com.google.android.calendar'],
  },
}
