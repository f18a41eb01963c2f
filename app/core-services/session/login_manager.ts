import { runInAction } from 'mobx'
import { storage } from '@/platform/storage/storage'
import {
  type AppEventArguments,
  appEvents,
  disconnectVexoOnLogout,
  LOGGING_INTO_NEW_CHURCH,
  LOGIN_EVENT,
  LOGOUT_EVENT,
  SET_INITIAL_ROUTE_EVENT,
} from '../app-state/app_events'
import { closeSheetsThen } from '../app-state/close_sheets'
import { kwInitialRoutes } from '../app-state/initial_routes'
import { registerSessionControl, runLogout, sessionGeneration } from '../app-state/session_control'
import { sessionParticipants } from '../app-state/session_participants'
import { AnalyticsManager } from '../monitoring/analytics_manager'
import { LogManager } from '../monitoring/log_manager'
import { startPendoSession } from '../monitoring/product_analytics'
import { forgetSessionReads } from '../query-cache/query_client'
import { isPassingFailure } from '../requests/passing_failure'
import { statusOf } from '../requests/request_errors'
import { keys } from '../tokens/keys'
import { lastSix, type TokenRecord } from '../tokens/token_record'
import { tokenStore } from '../tokens/token_store'
import { fillLogoutSteps, runLogoutSteps, signedSteps } from './logout_steps'
import { PersonStore } from './person_store'
import { PersonStoreKeys } from './person_store_keys'
import {
  deleteAllSessions,
  deleteSession,
  getLeftSessionKeyForOrg,
  getSavedSessionKeyForOrg,
  keepLeftSession,
  loadSavedSessionKeys,
  loadSession,
  makeSessionKey,
  makeSessionKeyValue,
  saveSavedSessionKeys,
  saveSession,
} from './saved_sessions'
import { setSession, updateStoredSessionData } from './session_data'
import { endWebSession } from './web_session'

async function loginCurrentPerson(): Promise<void> {
  LogManager.info('startup', 'Logging in current person')
  if (PersonStore.isLoggedIn) {
    PersonStore.saveLastLoggedInData()
    return saveCurrentSession()
  }
  const generation = sessionGeneration()
  sessionParticipants.resetPublishing()
  runInAction(() => {
    PersonStore.isLoggedIn = true
    PersonStore.saveLastLoggedInData()
  })
  storage.remove(PersonStoreKeys.LeftSessionKey).catch(LogManager.error)
  sessionParticipants.connectPushStream(PersonStore.organizationId)
  LogManager.info('startup', 'Current person was logged in')
  await saveCurrentSession()
  if (generation !== sessionGeneration()) return
  appEvents.emit(LOGIN_EVENT)
  AnalyticsManager.login()
  LoginManager.loginCount += 1
  startPendoSession()
}

/** A listener that fails must not keep anybody logged in. */
function announce<Name extends keyof AppEventArguments>(name: Name, ...args: AppEventArguments[Name]): void {
  try {
    appEvents.emit(name, ...args)
  } catch (error) {
    LogManager.error(error, { message: 'A listener of the logout failed', name })
  }
}

/** First of all: the steps may wait for the service, and whoever closes the app meanwhile has logged out all the same. */
function forgetStoredSession(): void {
  const { PersonStorePersonKey, PersonStoreOrganizationKey, PersonStoreCampusKey } = PersonStoreKeys
  storage
    .multiRemove([PersonStorePersonKey, PersonStoreOrganizationKey, PersonStoreCampusKey])
    .catch((error) => LogManager.error(error, { message: 'The stored session could not be forgotten' }))
}

async function logOut(initialRoute: string, deregisterPushToken: boolean): Promise<void> {
  await new Promise<void>(closeSheetsThen).catch((error) =>
    LogManager.error(error, { message: 'The sheets could not be closed' }),
  )
  AnalyticsManager.logSelectContent('Log out current user')
  LogManager.info('startup', 'Logging out current person')
  announce(SET_INITIAL_ROUTE_EVENT, initialRoute)
  PersonStore.isLoggedIn = false
  announce(LOGOUT_EVENT)
  forgetStoredSession()
  await runLogoutSteps((step) => deregisterPushToken || !signedSteps.includes(step))
  LogManager.info('startup', 'Current person was logged out')
}

/** The saved sessions stay, for the church switcher. */
const logoutCurrentPerson = (
  initialRoute: string = kwInitialRoutes.loggedOut,
  deregisterPushToken = true,
): Promise<void> => runLogout(() => logOut(initialRoute, deregisterPushToken))

/** For a look at another church: "Log in" at the one that was left goes on with the same login. */
async function leaveCurrentChurch(initialRoute?: string): Promise<void> {
  const { organization, person } = PersonStore
  if (organization && person) await keepLeftSession(makeSessionKey(organization, person))
  await logoutCurrentPerson(initialRoute)
}

/** Nobody comes back without signing in. */
async function endCurrentLogin(initialRoute?: string): Promise<void> {
  // The logout forgets whose it is.
  const deletion = deleteSessionForCurrentUser()
  await Promise.all([deletion, logoutCurrentPerson(initialRoute)])
}

async function reportForcedLogout(error: unknown): Promise<void> {
  const { organizationId, campus, personId } = PersonStore
  const details = [campus?.id, personId, (error as Error | undefined)?.message].filter(Boolean)
  AnalyticsManager.logError('Error - LoginManager', { error_data: [organizationId ?? '', ...details].join(',') })
  const succeeds = (work: Promise<unknown>) => work.then(Boolean, () => false)
  const [hasToken, hasSession] = await Promise.all([succeeds(keys.getStoredKey()), succeeds(loadSavedSessionKeys())])
  const args = { hasToken, orgId: organizationId, campus: campus?.id, personId, hasSession }
  LogManager.warn('auth', 'Error forcing logout', { args, error })
}

/** Resolves to whether the person was logged out. Nothing here may ask the service: the caller may hold up requests. */
async function errorLogoutCurrentPerson(error: unknown): Promise<boolean> {
  if (isPassingFailure(error)) {
    const status = statusOf(error)
    const { message } = error as Error
    LogManager.warn('LoginManager', `server returned status error: ${status}`, { error_data: message, status, error })
    return false
  }
  await runLogout(async () => {
    await reportForcedLogout(error)
    await deleteSessionForCurrentUser().catch((failure) =>
      LogManager.error(failure, { message: 'The saved session could not be deleted' }),
    )
    await logOut(kwInitialRoutes.loggedOut, false)
  })
  return true
}

/** Leads to the choice of a church, or of the given one. Nobody waits for the logout. */
function startANewAccount(initialRoute: string = kwInitialRoutes.findChurch, autoSelectedSubdomain?: string): void {
  LoginManager.autoSelectedSubdomain = autoSelectedSubdomain ?? null
  PersonStore.clearLastLoggedInData()
  appEvents.emit(LOGGING_INTO_NEW_CHURCH)
  logoutCurrentPerson(initialRoute)
}

/** A phone without any room left keeps nobody out. */
async function saveCurrentSession(): Promise<void> {
  const { organization: org, campus, person } = PersonStore
  if (!org || !person) return
  const generation = sessionGeneration()
  try {
    const [token] = await Promise.all([keys.getStoredKey(), saveSession({ org, campus, person })])
    // By now it may be another person's.
    if (generation === sessionGeneration()) await updateKeyForCurrentOrg(token)
  } catch (error) {
    LogManager.warn('session', 'The session could not be saved', { error })
  }
}

async function updateKeyForCurrentOrg(token: TokenRecord | undefined): Promise<void> {
  const { organization, person } = PersonStore
  if (!organization || !person || !token) return
  const key = makeSessionKey(organization, person)
  // Every start comes by here: it needn't wait for the keychain to take what it has.
  if (tokenStore.storageId === key && tokenStore.authToken?.access_token === token.access_token) return
  LogManager.info('login_manager', 'Writing key to secure store to update current org', {
    key,
    app_token: lastSix(token.access_token),
    refresh_token: lastSix(token.refresh_token),
    created_at: token.created_at,
  })
  await tokenStore.resumeAuth(tokenStore.authType, token, key)
}

async function deleteSessionForCurrentUser(): Promise<void> {
  const { organization, person } = PersonStore
  if (organization && person) await deleteSession(makeSessionKey(organization, person))
}

/** Logs people in and out, and keeps their logins to several churches. */
export const LoginManager = {
  /** Logins from the logged-out state since the app was started; restoring a session is one. */
  loginCount: 0,
  /** The church that the sign-in screens begin with. */
  autoSelectedSubdomain: null as string | null,
  /** Follows the flag of the globals. */
  isInGuestMode: false,

  get isFirstLogin() {
    return LoginManager.loginCount === 1
  },

  loginCurrentPerson,
  logoutCurrentPerson,
  errorLogoutCurrentPerson,
  leaveCurrentChurch,
  endCurrentLogin,
  startANewAccount,

  setSession,
  updateStoredSessionData,
  saveCurrentSession,
  updateKeyForCurrentOrg,
  deleteSessionForCurrentUser,

  availableSavedSession: () => loadSavedSessionKeys(),
  loadSavedSessionKeys,
  saveSavedSessionKeys,
  loadSession,
  deleteSession,
  deleteAllSessions,
  getSavedSessionKeyForOrg,
  getLeftSessionKeyForOrg,
  makeSessionKey,
  makeSessionKeyValue,
}

registerSessionControl({
  currentIds: () => ({ organizationId: PersonStore.organizationId, personId: PersonStore.personId }),
  loginCurrentPerson,
  logoutCurrentPerson,
  errorLogoutCurrentPerson,
  deleteSessionForCurrentUser,
})

fillLogoutSteps({
  person: () => PersonStore.logout(),
  queryCache: forgetSessionReads,
  vexo: disconnectVexoOnLogout,
  webCookies: endWebSession,
})
