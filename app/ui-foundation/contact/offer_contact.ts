import { copyText } from '@/platform/device/clipboard'
import { operatingSystem } from '@/platform/device/operating_system'
import { share } from '@/platform/device/share'
import { offerActions } from '../offer_actions'
import { emailChurch } from './email_church'

/** The "Contact us" sheet. `purpose` ends the sentence "Email … for …" that is shown when no mail can be opened. */
export function offerContact(address: string, purpose = 'help', shareTitle = 'Contact support'): void {
  offerActions(
    [
      { label: 'Send email', action: () => emailChurch(address, purpose) },
      { label: operatingSystem === 'ios' ? 'Copy' : 'Copy to clipboard', action: () => copyText(address) },
      { label: 'Share', action: () => share({ title: shareTitle, message: address }) },
    ],
    'Contact us',
    `Email address: ${address}`,
  )
}
