import { getApplicationIconAsync } from 'expo-intent-launcher'
import { Linking } from 'react-native'
import { operatingSystem } from '../device/operating_system'
import { restartKey } from '../device/restart'
import { pageChanged } from '../gestures/second_taps'
import { storage } from '../storage/storage'
import { withOwnScheme } from './own_scheme'

export const canOpenURL = (address: string): Promise<boolean> => Linking.canOpenURL(address)

export async function openURL(address: string): Promise<void> {
  pageChanged()
  await Linking.openURL(address)
}

export const openSettings = (): Promise<void> => Linking.openSettings()

async function hasRestarted(): Promise<boolean> {
  if ((await storage.get(restartKey)) === null) return false
  await storage.remove(restartKey)
  return true
}

/** Phones go on to name the link of an earlier run, and Android also one that the running app has been told of. */
let isOldStory = hasRestarted().catch(() => false)

/** The link that started the app, if one did. */
export async function getInitialURL(): Promise<string | null> {
  const url = await Linking.getInitialURL()
  return (await isOldStory) || !url ? null : withOwnScheme(url)
}

let hasBegun = false

/** Links that arrive while the app runs. Returns the function that ends it. */
export function onURL(handler: (address: string) => void): () => void {
  const tell = (url: string) => {
    isOldStory = Promise.resolve(true)
    handler(withOwnScheme(url))
  }
  const subscription = Linking.addEventListener('url', ({ url }) => tell(url))
  // Android may end the screens and not the app. Of the link that opens them again nobody has heard.
  if (hasBegun && operatingSystem === 'android') {
    isOldStory = Promise.resolve(false)
    getInitialURL().then((url) => url && tell(url))
  }
  hasBegun = true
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
