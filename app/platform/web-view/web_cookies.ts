import CookieManager from '@preeternal/react-native-cookie-manager'

/** Ends the cookies of all web views, and those of the app's own requests: iOS keeps them apart. */
export async function clearWebCookies(_logoutAddress: string): Promise<void> {
  await CookieManager.clearAllStores()
}
