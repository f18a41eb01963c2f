import { Request } from '@/core-services/signed-requests/request'
import { personPath } from '../notification_paths'

const productCodes = new Map([
  ['KIRKWAY_ANNOUNCEMENTS', '1'],
  ['SERVICES', '2'],
  ['GROUPS', '4'],
])

const productOf = (key: string) => (key.split('.')[0] ?? '').toUpperCase()

/** Base64 takes one byte a character. */
const asciiJson = (value: unknown) =>
  JSON.stringify(value).replace(/[\u0080-\uffff]/g, (sign) => `\\u${sign.charCodeAt(0).toString(16).padStart(4, '0')}`)

/** A push carries only a key. This is the name under which the service knows its notification. */
export const notificationId = (personId: string | number, key: string): string =>
  btoa(asciiJson(['1', String(personId), productCodes.get(productOf(key)) ?? '0', key, 'kirkway']))

/** The id as one segment of a path: of Base64's signs only the slash would end it. */
export const notificationSegment = (personId: string, key: string): string =>
  notificationId(personId, key).replaceAll('/', '%2F')

/** For a push whose link leads past the notification's own screen. Nobody waits for it. */
export function markNotificationAsReadIfNeeded(personId: string, key: string): void {
  if (!['GROUPS', 'SERVICES'].includes(productOf(key))) return
  Request.post(`${personPath(personId)}/notifications/${notificationSegment(personId, key)}/mark_read`).catch(() => {})
}
