import { dismissAuthSession, dismissBrowser, openAuthSessionAsync, openBrowserAsync } from 'expo-web-browser'
import { inSystemWindow } from '../windows/window_order'
import type { InAppBrowserOptions } from './in_app_browser_options'
import { isWebPage } from './web_view_props'

/** Opens an address above the app. Done when the person has closed it; Android, which can't tell, says so at once. */
export async function openInAppBrowser(address: string, options?: InAppBrowserOptions): Promise<void> {
  await inSystemWindow(() => openBrowserAsync(address, options))
}

/** Opens a web page at which the person signs in. Done when it leads to the return address, or is closed. */
export async function openAuthSession(address: string, returnAddress: string): Promise<void> {
  if (isWebPage(address)) await inSystemWindow(() => openAuthSessionAsync(address, returnAddress))
}

export async function closeInAppBrowser(): Promise<void> {
  try {
    dismissAuthSession()
    await dismissBrowser()
  } catch {
    // Android leaves that to the person.
  }
}
