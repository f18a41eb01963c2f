import { Image } from 'expo-image'

export async function clearImageCache() {
  await Image.clearDiskCache()
  await Image.clearMemoryCache()
}

export async function prefetchImages(addresses: string[]) {
  // A picture that isn't there ahead of time is loaded when it is shown.
  await Image.prefetch(addresses).catch(() => {})
}
