import { Image } from 'expo-image'
import { Platform } from 'react-native'

export async function clearImageCache() {
  await Image.clearDiskCache()
  await Image.clearMemoryCache()
}

/** What isn't there ahead of time is loaded when it is shown. */
export async function prefetchImages(addresses: string[]) {
  // Android would unpack them all in full size, 50 MB a photo, where their views take a fraction, and load them twice.
  if (Platform.OS === 'android') return
  await Image.prefetch(addresses).catch(() => {})
}
