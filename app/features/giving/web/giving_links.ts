// What becomes of the links and new windows of a church's giving pages.
import { buildOrganizationOriginForCurrentEnvironment } from '@/app-shell/addresses/church_site'
import type { WebViewMessage } from '@/app-shell/web-pages/page_messages'
import { navigationRef } from '@/core-services/app-state/visit_port'
import { alertOops } from '@/core-services/monitoring/failure_alerts'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { isExternalURL } from '@/core-services/requests/utilities'
import { canOpenURL, openURL } from '@/platform/navigation/links'
import { closeInAppBrowser, openAuthSession } from '@/platform/web-view/in_app_browser'

export const isPaymentMethodsLink = (url: string) => url.includes('me/profile/payment-methods')

/** The page's own script deals with such a tap. */
const shouldBypassURL = (url: string) => url.includes('bypass_visit=true') || url === '#'

/** Through the container: the preloaded page belongs to no screen. */
export const openPaymentMethods = () =>
  navigationRef.current?.navigate('LoggedInNavigator', { screen: 'MyPaymentMethodsList' }, { pop: true })

/** How a link that the system won't open is told. */
interface LinkFailures {
  logTag: string
  /** Of the alert. */
  text: (error: Error | undefined) => string
}

const onGivingPage: LinkFailures = {
  logTag: 'PreloadedGivingWebview',
  text: (error) => `We could not open this link${error ? `: ${error.message}` : ''}`,
}

async function openOutside(address: string, { logTag, text }: LinkFailures): Promise<void> {
  try {
    if (await canOpenURL(address)) await openURL(address)
    else alertOops(text(undefined))
  } catch (error) {
    LogManager.warn(logTag, 'An error occurred trying to open an external url', { error })
    alertOops(text(error as Error), error)
  }
}

/** A web view's `visitBypass`: true when the link has been dealt with. */
export function givingLinkRule({ url }: WebViewMessage, failures = onGivingPage): boolean {
  if (!url) return false
  if (isExternalURL(url, '/giving/profile', buildOrganizationOriginForCurrentEnvironment())) {
    openOutside(url.startsWith('//') ? `https:${url}` : url, failures)
    return true
  }
  if (!isPaymentMethodsLink(url)) return shouldBypassURL(url)
  openPaymentMethods()
  return true
}

/** A web view's `onOpenWindow`. Giving pages open windows for the sign-in at a bank. */
export function openGivingWindow(address: string): void {
  closeInAppBrowser()
  setTimeout(() => {
    openAuthSession(address, 'kirkway://payments/oauth-noredirect').catch((error) =>
      LogManager.warn('PreloadedGivingWebview', 'A window could not be opened', { error }),
    )
  }, 1)
}
