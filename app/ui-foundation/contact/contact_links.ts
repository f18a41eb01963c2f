import { canOpenURL, openURL } from '@/platform/navigation/links'

async function openIfPossible(scheme: string, target: string, query = ''): Promise<void> {
  const link = encodeURI(`${scheme}:${target}`) + query
  if (await canOpenURL(link)) await openURL(link)
}

type MailText = { subject?: string; body?: string }

// Encoded one by one: an "&" in either of them must not begin another field, such as a further recipient.
function mailQuery(text: MailText): string {
  const fields = Object.entries(text).map(([field, value]) => `${field}=${encodeField(value)}`)
  return fields.length > 0 ? `?${fields.join('&')}` : ''
}

// A colon may stand in a mail link as it is.
const encodeField = (value: string) => encodeURIComponent(value).replaceAll('%3A', ':')

/** Opens a new mail. Does nothing on a phone that has no mail app. */
export function sendEmail(
  address: string | null | undefined,
  onError?: (error: unknown) => void,
  text: MailText = {},
): void {
  if (address) openIfPossible('mailto', address, mailQuery(text)).catch((error) => onError?.(error))
}

export function placePhoneCall(number: string): void {
  openIfPossible('tel', number).catch(() => {})
}

export function sendTextMessage(number: string): void {
  openIfPossible('sms', number).catch(() => {})
}
