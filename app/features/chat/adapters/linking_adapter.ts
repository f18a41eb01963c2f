import { LinkingAdapter } from 'chat/core'
import { isImpersonationURL } from '@/app-shell/addresses/address_predicates'
import { NavigationStore } from '@/app-shell/navigation_store'
import { canOpenURL } from '@/platform/navigation/links'

/** Any member can write a link. These would log its reader out, or move their app to another service. */
const takesOverTheApp = (address: string) => isImpersonationURL(address) || address.includes('/opt/qaenvir/')

export const linkingAdapter = new LinkingAdapter({
  async openURL(address) {
    if (!takesOverTheApp(address)) await NavigationStore.evaluateDeepLinkURL(address).catch(() => {})
  },
  canOpenURL,
})
