import { LinkingAdapter } from 'chat/core'
import {
  churchSubdomain,
  isEnvironmentSwitchURL,
  isImpersonationURL,
  isKirkwayDomain,
} from '@/app-shell/addresses/address_predicates'
import { NavigationStore } from '@/app-shell/navigation_store'
import { openURL } from '@/core-services/app-state/visit_port'
import { canOpenURL } from '@/platform/navigation/links'

/** Any member can write a link. These would log its reader out, or offer them another service. */
const takesOverTheApp = (address: string) => isImpersonationURL(address) || isEnvironmentSwitchURL(address)

/** Uploaded files lie on hosts of the service itself. The app would take those for another church. */
const isOnServiceHost = (address: string) =>
  isKirkwayDomain(address) && ['api', 'upload'].includes(churchSubdomain(address))

export const linkingAdapter = new LinkingAdapter({
  async openURL(address) {
    if (takesOverTheApp(address)) return
    if (isOnServiceHost(address)) openURL(address, { forceOpenInBrowser: true })
    else await NavigationStore.evaluateDeepLinkURL(address).catch(() => {})
  },
  canOpenURL,
})
