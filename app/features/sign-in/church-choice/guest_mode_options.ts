import { churchSubdomain } from '@/app-shell/addresses/address_predicates'
import { guestModeSupportedForUrl } from '@/app-shell/addresses/screen_addresses'
import type { Resource } from '@/core-services/requests/json_api'
import { useGlobalsFor } from '@/core-services/session/globals_context'

/** Whether people may look round the church without signing in, and find there what they came for. */
export function useShowGuestModeOptions(church: Resource | null): boolean {
  const { postLoginUrl } = useGlobalsFor('postLogin')
  const { guest_mode_enabled, subdomain } = church?.attributes ?? {}
  const isForThisChurch = [subdomain, ''].includes(churchSubdomain(postLoginUrl))
  return guest_mode_enabled === true && (!postLoginUrl || !isForThisChurch || guestModeSupportedForUrl(postLoginUrl))
}
