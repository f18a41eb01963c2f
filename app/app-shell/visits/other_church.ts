import {
  appEvents,
  LOGGING_INTO_NEW_CHURCH,
  SCREEN_VISITED_EVENT,
  SET_POSTLOGIN_URL,
  SWITCH_SESSION_EVENT,
} from '@/core-services/app-state/app_events'
import { kwInitialRoutes } from '@/core-services/app-state/initial_routes'
import { addressForLog } from '@/core-services/monitoring/address_for_log'
import { LogManager } from '@/core-services/monitoring/log_manager'
import type { Resource } from '@/core-services/requests/json_api'
import { isEmailOnlyLogin } from '@/core-services/session/contact_verification'
import { LoginManager } from '@/core-services/session/login_manager'
import { PersonStore } from '@/core-services/session/person_store'
import { loadChurchBySubdomain } from '@/core-services/signed-requests/outside_churches'
import { Alert, type AlertButton } from '@/platform/windows/alert'
import { leaveFor } from '@/ui-foundation/modal/unsaved_changes'
import { churchSubdomain, isLoginURL, isSetupURL } from '../addresses/address_predicates'
import { guestModeSupportedForUrl } from '../addresses/screen_addresses'
import { BrowserHelper } from '../browser_helper'
import { openSignInScreen } from './sign_in_screens'

type FoundChurch = { campus: Resource; org: Resource; error: false }

export async function fetchOrgWithSubdomain(
  subdomain: string,
): Promise<FoundChurch | { campus: undefined; org: undefined; error: true }> {
  try {
    const { campus, organization: org } = await loadChurchBySubdomain(subdomain)
    return { campus, org, error: false }
  } catch (error) {
    LogManager.info('navigation', 'The church of a link was not found', { subdomain, error })
  }
  return { campus: undefined, org: undefined, error: true }
}

/** Leaves the current church for the one of the link, which opens after the sign-in there. */
async function logIntoChurch(url: string, church: FoundChurch, sessionKey: string | undefined): Promise<void> {
  if (!isSetupURL(url) && !isLoginURL(url)) appEvents.emit(SET_POSTLOGIN_URL, url)
  if (sessionKey) {
    appEvents.emit(SWITCH_SESSION_EVENT, sessionKey)
    return
  }
  const { forceLogin, forceLoginWithEmail } = kwInitialRoutes
  await LoginManager.leaveCurrentChurch(isEmailOnlyLogin(church.campus) ? forceLoginWithEmail : forceLogin)
  appEvents.emit(LOGGING_INTO_NEW_CHURCH, church)
}

async function visitAsGuest(url: string, { campus }: FoundChurch): Promise<void> {
  await LoginManager.leaveCurrentChurch()
  appEvents.emit(SET_POSTLOGIN_URL, url)
  appEvents.emit(LOGGING_INTO_NEW_CHURCH)
  openSignInScreen('GuestMode', { campus_id: campus.id })
}

/** On a shared phone the login may be somebody else's. */
async function whoseLogin(sessionKey: string): Promise<string> {
  const { person } = await LoginManager.loadSession(sessionKey)
  const name = person.attributes['name']
  return name === PersonStore.person?.attributes['name'] ? '' : ` ${name} is logged in there.`
}

let newestLink = 0

// Whoever has gone on to a screen meanwhile isn't asked above it.
appEvents.on(SCREEN_VISITED_EVENT, () => {
  newestLink += 1
})

/** Asks what to do with a link of another church than the current one. Of several links that wait only the last asks. */
export async function handleSubdomainMismatch(url: string, onFail?: () => void): Promise<void> {
  newestLink += 1
  const link = newestLink
  const report = (message: string) => (error: unknown) => LogManager.error(error, { message, url: addressForLog(url) })
  const openInBrowser = () => {
    onFail?.()
    BrowserHelper.openURL(url, { forceOpenInBrowser: true })
  }
  const unanswered = { onDismiss: () => onFail?.() }
  try {
    const church = await fetchOrgWithSubdomain(churchSubdomain(url))
    if (link !== newestLink) return
    if (church.error) {
      const question = "We weren't able to open the link you provided. Would you like to try opening it your browser?"
      const buttons = [
        { text: 'Open in Browser', onPress: openInBrowser },
        { text: 'Cancel', onPress: () => onFail?.() },
      ]
      Alert.alert('Sorry', question, buttons, unanswered)
      return
    }
    const sessionKey = await LoginManager.getSavedSessionKeyForOrg(church.org)
    const remark = sessionKey ? await whoseLogin(sessionKey).catch(() => '') : ''
    const isOpenToGuests =
      !sessionKey && church.org.attributes['guest_mode_enabled'] === true && guestModeSupportedForUrl(url)

    const logIn = () =>
      logIntoChurch(url, church, sessionKey).catch((error) => {
        report('Failed to handle subdomain mismatch login/logout')(error)
        openInBrowser()
      })
    const continueAsGuest = () => visitAsGuest(url, church).catch(report('Failed to logout for guest mode'))

    const buttons: AlertButton[] = [
      {
        text: sessionKey ? 'Switch to this church' : 'Log in',
        style: 'default',
        onPress: () => leaveFor(() => void logIn()),
      },
      { text: 'Open in Browser', style: 'cancel', onPress: openInBrowser },
    ]
    if (isOpenToGuests) {
      buttons.push({
        text: 'Continue as guest',
        style: 'default',
        onPress: () => leaveFor(() => void continueAsGuest()),
      })
    }
    const message = `You're logged into ${PersonStore.churchName} but trying to access ${church.org.attributes['name']}.${remark} You'll be able to switch between churches by tapping on the Me icon on the top right.`
    Alert.alert('Different church', message, buttons, unanswered)
  } catch (error) {
    report('Failed to handle subdomain mismatch')(error)
    onFail?.()
  }
}
