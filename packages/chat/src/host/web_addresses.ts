// Addresses that other people wrote: only those of the web are opened.
import { Linking } from './adapters'
import { chatHost } from './host'

const openingWith =
  (open: (address: string) => Promise<void>) =>
  (address: string | null | undefined): void => {
    if (address && /^https?:\/\//i.test(address)) open(address).catch(() => {})
  }

/** Leaves the app. */
export const openInBrowser = openingWith((address) => chatHost().openURL(address))

/** The app shows it itself where it can. */
export const followLink = openingWith((address) => Linking.openURL(address))
