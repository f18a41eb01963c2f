/** Where the session's records and some personal settings lie in the ordinary storage, as JSON. */
export const PersonStoreKeys = {
  PersonStorePersonKey: '@PersonStore:person',
  PersonStoreOrganizationKey: '@PersonStore:organization',
  PersonStoreCampusKey: '@PersonStore:campus',
  LastLoggedInOrgKey: '@PersonStore:lastLoggedInOrg',
  LastLoggedInCampusKey: '@PersonStore:lastLoggedInCampus',
  PreparedCheckinKey: '@PersonStore:PreparedCheckin',
  DeviceBrightnessKey: '@PersonStore:DeviceBrightness',
  /** The three older biometric settings, which the settings move to a place of their own. */
  BiometricAuthTypeKey: '@PersonStore:BiometricAuthType',
  BiometricAuthRequestedKey: '@PersonStore:BiometricAuthRequested',
  BiometricAuthEnabledKey: '@PersonStore:BiometricAuthEnabled',
  /** The saved session that a change of church leads to, until it is there. */
  EnteredSessionKey: '@PersonStore:enteredSession',
  /** The saved session of whoever has left their church to look at another, until somebody signs in. */
  LeftSessionKey: '@PersonStore:leftSession',
  CurrentSavedSessionsKey: '@savedSessionsv2',
  DevicePushTokenKey: '@Person:devicePushToken',
  PersonChatCountKey: '@Person:unreadChatCount',
  ThemeKey: '@ThemeContext:Theme',
} as const

/** What the giving screens remember of a person. It goes with the person at a logout. */
export const SelectedPaymentMethodIdKey = '@GivingStore:lastPaymentId'
export const CoverTheFeeKey = '@GivingStore:coverTheFee'
/** Which rows "Me" and the profile have for a person. */
export const ProfileRowsKey = '@Profile:rows'
/** How high parts of pages were last time. */
export const LastHeightsKey = '@Pages:heights'
/** What was typed during the sign-in, until the profile has it. */
export const OwedTasksKey = '@PersonStore:afterLoginTasks'
