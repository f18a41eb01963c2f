import { dismissBrowser, openBrowserAsync } from 'expo-web-browser'

/** Opens an address above the app. Done when the person has closed it; Android, which can't tell, says so at once. */
export async function openInAppBrowser(address: string): Promise<void> {
  await openBrowserAsync(address)
}

export async function closeInAppBrowser(): Promise<void> {
  try {
    await dismissBrowser()
  } catch {
    // Android leaves that to the person.
  }
}
