import { Alert } from '@/platform/windows/alert'
import { sendEmail } from './contact_links'

/** Opens a new mail to the church. If that fails, people can still read the address. */
export function emailChurch(address: string, purpose = 'help with your account'): void {
  sendEmail(address, () => {
    const message = `There was a problem opening up your email client. Email ${address} for ${purpose}.`
    Alert.alert('Oops!', message, [{ text: 'OK' }])
  })
}
