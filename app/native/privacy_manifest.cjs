const collectedData = [
  'Name',
  'EmailAddress',
  'PhoneNumber',
  'PhysicalAddress',
  'PreciseLocation',
  // The notes for those who look after a child.
  'Health',
  // To which church somebody belongs.
  'SensitiveInfo',
  'PaymentInfo',
  // Their gifts.
  'PurchaseHistory',
  'EmailsOrTextMessages',
  'PhotosorVideos',
  // Notes on sermons and events, and answers in forms.
  'OtherUserContent',
  'UserID',
  'DeviceID',
  // How far a sermon was heard.
  'ProductInteraction',
  'CustomerSupport',
  'CrashData',
  'PerformanceData',
  // What the app has noted before a crash.
  'OtherDiagnosticData',
]

/** What Apple is told of the data that the app takes. `pod install` adds which of the phone's interfaces it uses. */
module.exports = {
  NSPrivacyTracking: false,
  NSPrivacyCollectedDataTypes: collectedData.map((name) => ({
    NSPrivacyCollectedDataType: `NSPrivacyCollectedDataType${name}`,
    NSPrivacyCollectedDataTypeLinked: true,
    NSPrivacyCollectedDataTypeTracking: false,
    NSPrivacyCollectedDataTypePurposes: ['NSPrivacyCollectedDataTypePurposeAppFunctionality'],
  })),
}
