import { getApplicationIconAsync } from 'expo-intent-launcher'
import { Linking } from 'react-native'

export const canOpenURL = (address: string): Promise<boolean> => Linking.canOpenURL(address)

export async function openURL(address: string): Promise<void> {
  await Linking.openURL(address)
}

export const openSettings = (): Promise<void> => Linking.openSettings()

/** The link that started the app, if one did. */
export const getInitialURL = async (): Promise<string | null> => (await Linking.getInitialURL()) ?? null

/** Links that arrive while the app runs. Returns the function that ends it. */
export function onURL(handler: (address: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => handler(url))
  return () => subscription.remove()
}

/** Android only: whether the app of that name is there. */
export function isPackageInstalled(packageName: string): Promise<boolean> {
  // The library has no plainer question: the icon of a missing app is refused.
  return getApplicationIconAsync(packageName).then(
    () => true,
    () => false,
  )
}
