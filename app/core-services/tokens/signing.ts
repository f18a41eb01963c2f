import { deviceInfo } from '@/platform/device/device_info'
import type { RequestOptions } from '../requests/send'

// These two act for the signed-in person, though they lie in the global area.
const personalAddresses = ['/global/v2/vexo_connect', '/global/v2/destroy_sessions']

/** Requests outside any church carry the app's own token. */
export const isGlobalRequest = (address: unknown): boolean =>
  typeof address === 'string' &&
  address.includes('/global/') &&
  !personalAddresses.some((personal) => address.includes(personal))

export const signedWith = (token: string, options: RequestOptions): RequestOptions => ({
  ...options,
  headers: { ...options.headers, Authorization: `Bearer ${token}`, 'x-kirkway-build': deviceInfo.buildNumber },
})
