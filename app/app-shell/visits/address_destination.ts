import { PersonStore } from '@/core-services/session/person_store'
import { parseAddress } from '../addresses/address_parts'
import { kirkwaySubdomainMismatch, runsScript } from '../addresses/address_predicates'
import { checkKirkwayUrl } from '../addresses/church_site'
import type { TopLevelRoute } from '../addresses/path_to_route'
import { getNavigationStateForUntrustedUrl, screenOfAppLink } from '../addresses/screen_addresses'
import { isWithheldAddress } from '../built_in_pages'
import { isLoggedInNavigator, signInIsShown } from '../signed_in_stack'

type Destination =
  | { kind: 'nowhere' | 'otherChurch' | 'withheldPage' | 'churchPage' | 'webPage' | 'otherApp' }
  | { kind: 'screen'; route: TopLevelRoute }

/** Where a whole address leads. Whether a guest may see a page is left to the guards of its screen. */
export function destinationOf(address: string, isInGuestMode: boolean): Destination {
  if (runsScript(address)) return { kind: 'nowhere' }
  // Before the sign-in there is no church yet to differ from.
  if (PersonStore.organization && !signInIsShown() && kirkwaySubdomainMismatch(address)) return { kind: 'otherChurch' }
  const { scheme } = parseAddress(address)
  // The app's own links, handed to the phone, would come back from outside and close the screens that are open.
  const screenOf = scheme === 'kirkway' ? screenOfAppLink : getNavigationStateForUntrustedUrl
  const route = isLoggedInNavigator() ? screenOf(address) : undefined
  if (route) return !isInGuestMode && isWithheldAddress(address) ? { kind: 'withheldPage' } : { kind: 'screen', route }
  if (checkKirkwayUrl(address)) return { kind: 'churchPage' }
  return { kind: /^https?$/.test(scheme) ? 'webPage' : 'otherApp' }
}
