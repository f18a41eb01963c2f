import { PersonStore } from '@/core-services/session/person_store'
import { parseAddress, relativeAddress } from '../addresses/address_parts'
import { kirkwaySubdomainMismatch, runsScript } from '../addresses/address_predicates'
import { checkKirkwayUrl } from '../addresses/church_site'
import type { TopLevelRoute } from '../addresses/path_to_route'
import { getNavigationStateForUntrustedUrl, screenOfAppLink } from '../addresses/screen_addresses'
import { pageIsWithheld } from '../built_in_pages'
import { isLoggedInNavigator } from '../signed_in_stack'

type Destination =
  | { kind: 'nowhere' | 'otherChurch' | 'withheldPage' | 'churchPage' | 'webPage' | 'otherApp' }
  | { kind: 'screen'; route: TopLevelRoute }

/** Where a whole address leads. Whether a guest may see a page is left to the guards of its screen. */
export function destinationOf(address: string, isInGuestMode: boolean): Destination {
  if (runsScript(address)) return { kind: 'nowhere' }
  // Before the sign-in there is no church yet to differ from.
  if (PersonStore.organization && kirkwaySubdomainMismatch(address)) return { kind: 'otherChurch' }
  if (checkKirkwayUrl(address)) {
    const route = isLoggedInNavigator() && getNavigationStateForUntrustedUrl(address)
    const path = parseAddress(relativeAddress(address)).path.replace(/\/$/, '')
    if (route && !isInGuestMode && pageIsWithheld(path)) return { kind: 'withheldPage' }
    return route ? { kind: 'screen', route } : { kind: 'churchPage' }
  }
  const { scheme } = parseAddress(address)
  // Handed to the phone, it would come back as a link from outside, which closes the screens that are open.
  const route = scheme === 'kirkway' && isLoggedInNavigator() && screenOfAppLink(address)
  if (route) return { kind: 'screen', route }
  return { kind: /^https?$/.test(scheme) ? 'webPage' : 'otherApp' }
}
