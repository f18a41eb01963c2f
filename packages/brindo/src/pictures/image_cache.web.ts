/** The browser's own cache is out of reach. */
export async function clearImageCache() {}

export async function prefetchImages(addresses: string[]) {
  for (const address of addresses) new Image().src = address
}
