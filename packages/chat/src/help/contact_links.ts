import { Clipboard } from '../host/adapters'
import { chatHost, showAlert } from '../host/host'

/** A phone without an app for it can still copy the address. */
const openingWith =
  (scheme: string) =>
  async (value: string | null | undefined): Promise<void> => {
    if (!value) return
    try {
      await chatHost().openURL(encodeURI(`${scheme}:${value}`))
    } catch {
      showAlert('Oops', `Unable to open: ${value}`, [
        { text: 'Copy to clipboard', onPress: () => Clipboard.setStringAsync(value) },
        { text: 'OK' },
      ])
    }
  }

export const chatSendEmail = openingWith('mailto')
export const chatPlacePhoneCall = openingWith('tel')
