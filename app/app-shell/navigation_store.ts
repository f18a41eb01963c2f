import {
  appEvents,
  IMPERSONATE_EVENT,
  SET_POSTLOGIN_URL,
  VISIT_DEEP_LINK_EVENT,
} from '@/core-services/app-state/app_events'
import { fillVisitPort, navigationRef, proposeVisit } from '@/core-services/app-state/visit_port'
import { EnvironmentManager, showEnvironmentPrompt } from '@/core-services/live/environment_manager'
import { addressForLog } from '@/core-services/monitoring/address_for_log'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { PublishingStore } from '@/core-services/publishing/publishing_store'
import { LoginManager } from '@/core-services/session/login_manager'
import { PersonStore } from '@/core-services/session/person_store'
import { keys } from '@/core-services/tokens/keys'
import { appIsShut } from '@/platform/device/app_lock'
import { deviceInfo } from '@/platform/device/device_info'
import { operatingSystem } from '@/platform/device/operating_system'
import { getInitialURL } from '@/platform/navigation/links'
import { claimPaymentLink } from '@/platform/payments/payment_links'
import { Alert } from '@/platform/windows/alert'
import { originOf, parseAddress } from './addresses/address_parts'
import * as predicates from './addresses/address_predicates'
import { buildTrustedUri } from './addresses/church_site'
import { screenOfAppLink } from './addresses/screen_addresses'
import { urlRewrites } from './addresses/url_rewrites'
import { isWithheldAddress } from './built_in_pages'
import { afterUnlock } from './lock/app_lock'
import { isLoggedInNavigator, openAboveStartPage, signInIsShown, withSignedInStack } from './signed_in_stack'
import { fetchOrgWithSubdomain, handleSubdomainMismatch } from './visits/other_church'
import { openSignInScreen } from './visits/sign_in_screens'
import { withheldPage } from './visits/withheld_page'

const { appUrlFromPath, churchSubdomain, isKirkwayDomain, isLoginURL, isSetupURL } = predicates

/** Called when a link opens nothing, so that the caller can show something else. */
type OnFail = () => void

const report = (error: unknown, message: string, url: string) =>
  LogManager.error(error, { message, url: addressForLog(url) })

async function isGuest(url: string): Promise<boolean> {
  try {
    return await keys.isOrgToken()
  } catch (error) {
    LogManager.warn('evaluateDeepLinkURL', 'Failed to check guest mode status', { url: addressForLog(url), error })
    return false
  }
}

/** Takes a link from outside to its place in the app. Done when the screen is shown, or waits for the lock. */
async function evaluateDeepLinkURL(url: string, onFail?: OnFail): Promise<void> {
  try {
    LogManager.remoteDebugLog('navigation_store', `evaluateDeepLinkURL: ${addressForLog(url)}`)
    if (predicates.isEnvironmentSwitchURL(url)) return afterUnlock(showEnvironmentPrompt)
    if (predicates.isPaymentsOAuthNoRedirectURL(url)) return
    LogManager.info('evaluateDeepLinkURL', `Deep link: ${addressForLog(url)}`)
    if (await claimPaymentLink(url)) return
    // A screen may act at once, or ask above the lock. Some links even end the session, and the lock with it.
    if (appIsShut()) return afterUnlock(() => evaluateDeepLinkURL(url, onFail))
    if (predicates.isImpersonationURL(url)) return await evaluateImpersonationDeepLinkURL(url, onFail)
    if (signInIsShown() || (!PersonStore.isLoggedIn && !(await isGuest(url))))
      return await evaluateLoggedOutDeepLinkURL(url)
    if (predicates.kirkwaySubdomainMismatch(url)) return await handleSubdomainMismatch(url, onFail)
    // The person is in that church already.
    if (isSetupURL(url)) return onFail?.()
    executeValidatedDeepLinkURL(url)
  } catch (error) {
    report(error, 'Failed to evaluate deep link URL', url)
    onFail?.()
  }
}

let wantedAddress = ''

appEvents.on(SET_POSTLOGIN_URL, (url) => {
  wantedAddress = url
})

/** Keeps the link until the person has signed in, and begins with the church that it names. */
async function evaluateLoggedOutDeepLinkURL(link: string): Promise<void> {
  // The app's own links name no church: a guest means the one that they have come from.
  const url = PersonStore.orgSubdomain ? buildTrustedUri(predicates.pathOfAppLink(link)) : link
  try {
    const wantedBefore = wantedAddress
    const postLoginUrl = isSetupURL(url) ? '' : isLoginURL(url) ? predicates.returnAddressOf(url) : url
    if (postLoginUrl) appEvents.emit(SET_POSTLOGIN_URL, postLoginUrl)
    const subdomain = churchSubdomain(url)
    if (subdomain) openSignInScreen('AutoSelectedOrg', { subdomain, url, wantedBefore })
  } catch (error) {
    report(error, 'Failed to evaluate logged out deep link URL', url)
  }
}

/** Anybody can send such a link: it takes nobody's login away unasked. */
const confirmImpersonation = () =>
  new Promise<boolean>((answer) =>
    Alert.alert(
      'Log in as somebody else?',
      'This link is for administrators. It logs you out first.',
      [
        { text: 'Cancel', style: 'cancel', onPress: () => answer(false) },
        { text: 'Log in', onPress: () => answer(true) },
      ],
      { cancelable: false },
    ),
  )

/** Signs in as the person that an administrator's link names, or only carries on to another address. */
async function evaluateImpersonationDeepLinkURL(url: string, onFail?: OnFail): Promise<void> {
  try {
    const subdomain = churchSubdomain(url)
    if (!subdomain) return onFail?.()
    const carriedAddress = predicates.returnAddressOf(url)
    if (carriedAddress) return await evaluateDeepLinkURL(carriedAddress, onFail)
    if (PersonStore.isLoggedIn && !(await confirmImpersonation())) return
    const parts = parseAddress(url)
    const environment = EnvironmentManager.inferEnvironment(originOf(parts))
    await LoginManager.logoutCurrentPerson()
    LogManager.info('session', 'Logged out pre-impersonation')
    appEvents.emit(IMPERSONATE_EVENT)
    openSignInScreen('Impersonate', { environment, subdomain, uuid: parts.path.split('/').at(-1) })
  } catch (error) {
    report(error, 'Unexpected error in evaluateImpersonationDeepLinkURL', url)
    onFail?.()
  }
}

function executeValidatedDeepLinkURL(url: string): void {
  LogManager.debug('executeValidatedDeepLinkURL', `Deep link: ${addressForLog(url)}`)
  const { path, query } = parseAddress(url)
  const address = isKirkwayDomain(url) ? `kirkway:/${path}${query && `?${query}`}` : url
  LogManager.info('navigation', `Opening deep link: ${addressForLog(address)}`)
  visitAppUrl(address)
}

let launchLinkIsSpent = false

/** Opens an address of the app above the start page. */
function visitAppUrl(url: string): void {
  // The root of the church's site is its home page.
  const self_url = predicates.adjustURLForSpecialCases(url.replace(/^kirkway:\/*(?=$|[?#])/, 'kirkway://home'))
  if (predicates.isIgnoredURL(self_url)) return
  launchLinkIsSpent = true
  const isWithheld = PersonStore.isLoggedIn && isWithheldAddress(self_url)
  const route = isWithheld ? withheldPage(self_url) : screenOfAppLink(self_url)
  appEvents.emit(VISIT_DEEP_LINK_EVENT, !!route)
  withSignedInStack(() => {
    if (route) openAboveStartPage(route, PublishingStore.screenForStartPage())
    else proposeVisit(predicates.pathOfAppLink(self_url))
  })
}

const visitAppPath = (path: string) => visitAppUrl(appUrlFromPath(path))

/** The link that started the app. It is handed out once: later it would open again after each logout. */
async function getLinkingInitialURL(): Promise<string | null> {
  if (launchLinkIsSpent) return null
  launchLinkIsSpent = true
  const url = await getInitialURL()
  if (!url || predicates.isImpersonationURL(url)) return null
  if (!predicates.isEnvironmentSwitchURL(url)) return url
  afterUnlock(showEnvironmentPrompt)
  return null
}

/** Takes links to their place in the app. */
export const NavigationStore = {
  ...predicates,
  urlRewrites,

  get currentNavigation() {
    return navigationRef.current
  },
  get isLoggedInNavigator() {
    return isLoggedInNavigator()
  },

  evaluateDeepLinkURL,
  evaluateLoggedOutDeepLinkURL,
  evaluateImpersonationDeepLinkURL,
  handleSubdomainMismatch,
  fetchOrgWithSubdomain,
  executeValidatedDeepLinkURL,
  visitAppUrl,
  visitAppPath,
  getLinkingInitialURL,

  isAndroid_4: () => operatingSystem === 'android' && Number(deviceInfo.systemVersion.slice(0, 3)) < 5,
}

fillVisitPort({ visitAppPath: (path) => afterUnlock(() => visitAppPath(path)) })
