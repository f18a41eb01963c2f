import { Alert } from '@/platform/windows/alert'
import { LogManager } from '../monitoring/log_manager'
import { uILogAlert } from '../monitoring/ui_log_alert'
import type { Document, Resource } from '../requests/json_api'
import { pathSegment } from '../requests/path_segment'
import { readAnswer } from '../requests/read_answer'
import { statusOf } from '../requests/request_errors'
import { Uri } from '../requests/uri'
import { Request } from '../signed-requests/request'

type ContactType = 'phone_number' | 'email_address'

/** What the service answers about a phone number or an address that somebody wants to sign in with. */
export type VerifiedContact = Document & { type: ContactType }

async function verifyContact(type: ContactType, value: string, organization: Resource): Promise<VerifiedContact> {
  const data = {
    type: 'VerifiedContact',
    attributes: { [type]: value },
    relationships: { organization: { data: { id: organization.id } } },
  }
  const address = Uri.api('/global/v2/verified_contacts')
  const response = await Request.signedGlobal(address, { method: 'POST', body: JSON.stringify({ data }) })
  return { ...(await readAnswer(await Request.ensureOk(response))), type }
}

export const verifyEmailAddress = (address: string, organization: Resource) =>
  verifyContact('email_address', address, organization)

export const verifyPhoneNumber = (number: string, organization: Resource) =>
  verifyContact('phone_number', number, organization)

/** Sends a six-digit code again. Resolves to whether it was sent; if not, the person has been told why. */
export async function resendSendSixDigitCode(
  { data }: Pick<VerifiedContact, 'data'>,
  isWanted = () => true,
): Promise<boolean> {
  try {
    const address = Uri.api(`/global/v2/verified_contacts/${pathSegment(data.id)}/resend`)
    await Request.ensureOk(await Request.signedGlobal(address, { method: 'POST' }))
    return true
  } catch (error) {
    if (!isWanted()) return false
    if (statusOf(error) === 429) {
      rateLimitAlert()
    } else {
      LogManager.warn('login', 'Error resending six digit code', { error })
      issueErrorAlert()
    }
    return false
  }
}

type MaybeContact = Pick<VerifiedContact, 'type'> | null | undefined

export const verifiedContactIsEmail = (contact: MaybeContact) => contact?.type === 'email_address'
export const verifiedContactIsPhone = (contact: MaybeContact) => contact?.type === 'phone_number'

export const isEmailOnlyLogin = (campus: Resource | null | undefined) => !campus?.attributes['sms_login_enabled']

export const validateEmail = (text: string) => /^\S+@\S+\.\S+$/.exec(text.trim())

export function issueErrorAlert(onRead?: () => void): void {
  Alert.alert('Oops', 'Looks like there was an issue. Please try again', [{ text: 'OK', onPress: onRead }])
}

export function rateLimitAlert(onPress?: () => void): void {
  uILogAlert({
    title: 'Oops!',
    message: 'Your request could not be handled at this time. Please try again later.',
    buttons: [{ text: 'OK', ...(onPress && { onPress }) }],
  })
}

export function oopsAlert(message: string, onRead?: () => void): void {
  Alert.alert('Oops!', message, [{ text: 'OK', onPress: onRead }], { cancelable: false })
}
