import { hasNativeScreen } from '@/app-shell/addresses/screen_addresses'
import { BiometricStore } from '@/app-shell/lock/biometric_store'
import { NavigationStore } from '@/app-shell/navigation_store'
import { signInIsShown, withSignedInStack } from '@/app-shell/signed_in_stack'
import { startPagePath } from '@/app-shell/start_page'
import { appEvents, SET_POSTLOGIN_URL } from '@/core-services/app-state/app_events'
import {
  firstScreenAhead,
  firstScreenIsChosen,
  setFirstScreenAhead,
  setFirstScreenIsChosen,
} from '@/core-services/app-state/first_screen_signal'
import { kwInitialRoutes } from '@/core-services/app-state/initial_routes'
import { navigationRef, onNavigationChange } from '@/core-services/app-state/visit_port'
import { PublishingStore } from '@/core-services/publishing/publishing_store'
import { LoginManager } from '@/core-services/session/login_manager'
import { PersonStore } from '@/core-services/session/person_store'
import { startsOnCheckIns } from '@/features/check-ins/screens'
import { appIsShut } from '@/platform/device/app_lock'
import { getInitialURL } from '@/platform/navigation/links'

/**
 * Most starts end on the church's home or on the person's own. Where nothing else can come of this one, the app is
 * drawn with that screen at once, and not with a blank one under a loader first.
 */
export async function foreseeFirstScreen(): Promise<void> {
  if (!PersonStore.isLoggedIn || !PublishingStore.booted || PersonStore.hasPreparedCheckin || BiometricStore.isEnabled)
    return
  if (!['/home', '/me'].includes(startPagePath()) || (await getInitialURL())) return
  setFirstScreenAhead(PublishingStore.screenForStartPage())
}

/** What the person wanted before they signed in, else a prepared check-in, what started the app, or the start page. */
async function determineFirstScreenURL(postLoginUrl: string, isGuest: boolean): Promise<string> {
  if (postLoginUrl) {
    appEvents.emit(SET_POSTLOGIN_URL, '')
    if (!NavigationStore.kirkwaySubdomainMismatch(postLoginUrl)) return postLoginUrl
  }
  // After a later sign-in the link that started the app is an old story.
  if (!LoginManager.isFirstLogin && !isGuest) return startPagePath()
  if (await startsOnCheckIns()) return 'kirkway://check-ins'
  return (await NavigationStore.getLinkingInitialURL()) ?? startPagePath()
}

const openStartPage = () => NavigationStore.visitAppUrl(startPagePath())

/** A start page that only a browser can show leaves the stack as it was. */
const leaveInitialScreen = () =>
  withSignedInStack(() => {
    if (navigationRef.current?.getCurrentRoute()?.name === kwInitialRoutes.initialScreen) {
      NavigationStore.visitAppPath('home')
    }
  })

export async function navigateToFirstScreen(
  postLoginUrl: string,
  isGuest: boolean,
  isStillWanted: () => boolean,
): Promise<void> {
  const startPageIsShown = !!firstScreenAhead()
  const url = await determineFirstScreenURL(postLoginUrl, isGuest)
  const isStartPage = url === startPagePath()
  if (startPageIsShown && isStartPage) return setFirstScreenIsChosen(isStillWanted())
  if (!isStillWanted()) return
  // It lies ready below whatever is no screen, and below the lock, where a link has to wait. One that only a browser
  // can show would come up above the link's screen.
  const liesBelow = hasNativeScreen(startPagePath()) && (appIsShut() || !hasNativeScreen(url))
  if (isStartPage || liesBelow) openStartPage()
  if (!isStartPage) await NavigationStore.evaluateDeepLinkURL(url, openStartPage)
  if (!isStillWanted()) return
  leaveInitialScreen()
  setFirstScreenIsChosen(true)
}

/** At the sign-in, or at the first screen of whoever is signed in. */
const appHasBegun = () =>
  new Promise<void>((resolve) => {
    const end = () => {
      stopListening()
      resolve()
    }
    const stopListening = onNavigationChange(() => signInIsShown() && end())
    firstScreenIsChosen().then(end)
  })

/** Opens a link that reaches the running app. While the app starts, its first screen would take the link's place. */
export async function followIncomingLink(url: string): Promise<void> {
  if (!signInIsShown()) await appHasBegun()
  await NavigationStore.evaluateDeepLinkURL(url)
}
