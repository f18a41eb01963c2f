import { emitConnectionLost } from '@/core-services/app-state/app_events'
import { Configs } from '@/core-services/monitoring/config_manager'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { isPassingFailure } from '@/core-services/requests/passing_failure'
import { AppStartupError, NetworkError, statusOf } from '@/core-services/requests/request_errors'
import { LoginManager } from '@/core-services/session/login_manager'
import { PersonStore } from '@/core-services/session/person_store'
import { INVALID_ACCESS_KEY_TOKEN, keys } from '@/core-services/tokens/keys'
import { currentAppState } from '@/platform/device/app_state'
import { refreshReachability } from '@/platform/network/reachability'

type Verdict =
  | { status: 'loggedIn' | 'needToLogin' }
  /** Nothing could be found out: to be asked again. */
  | { status: 'undetermined' }
  /** The church, or this campus of it, has left the app. */
  | { status: 'campusGone'; reason: string }

const undetermined: Verdict = { status: 'undetermined' }

const sessionIds = () => ({
  orgId: PersonStore.organizationId,
  lastOrgId: PersonStore.lastLoggedInOrg?.id,
  campusId: PersonStore.campus?.id,
})

const isOffline = async () => (await refreshReachability()) === false

async function checkSessionToken(getToken: () => Promise<string>): Promise<Verdict | undefined> {
  LogManager.info('Auth v2', 'Attempting to load session token', { appState: currentAppState(), ...sessionIds() })
  try {
    await getToken()
    return undefined
  } catch (error) {
    if (NetworkError.check(error)) {
      emitConnectionLost(error)
      return undetermined
    }
    const { logLevel } = error as { logLevel?: string }
    if (logLevel === 'warn') {
      LogManager.warn('App Login', 'Expected failure to get token on app load', { ...sessionIds(), error })
    } else {
      LogManager.error(new AppStartupError('Failed to get token on app load', error), sessionIds())
    }
    // If it logs the person out, the church is gone too, and with it the reason to ask again.
    await LoginManager.errorLogoutCurrentPerson(error)
    return undetermined
  }
}

async function checkAccessKey(): Promise<Verdict | undefined> {
  if ((await keys.getAccessKey('app_login_view.validateLoginData')) !== INVALID_ACCESS_KEY_TOKEN) return undefined
  LogManager.warn('Auth', 'Validation forced logout: failed to validate login data')
  if (!(await isOffline())) return { status: 'needToLogin' }
  emitConnectionLost()
  return undetermined
}

/** Of the service's refusals these say nothing about the campus: the app's own token, too much haste. */
const isDefinite = (error: unknown) => {
  const status = statusOf(error) ?? 0
  return status >= 400 && status !== 401 && !isPassingFailure(error)
}

async function checkCampus(): Promise<Verdict> {
  const campus = PersonStore.campus?.id
  try {
    if (await PersonStore.isValidCampus()) return { status: 'loggedIn' }
    const reason = 'Invalid campus during login'
    LogManager.error('PersonStore campus is not valid', { reason, campus })
    return { status: 'campusGone', reason }
  } catch (error) {
    const offline = await isOffline()
    if (offline || NetworkError.check(error)) {
      LogManager.info('startup', 'Campus validation failed due to connection issue', { offline, ...sessionIds() })
      emitConnectionLost(error)
      return undetermined
    }
    const { name, message } = error as Error
    LogManager.error(error, { message: 'Error validating campus', name, status: statusOf(error), ...sessionIds() })
    return isDefinite(error)
      ? { status: 'campusGone', reason: `Error validating campus: ${message}` }
      : { status: 'loggedIn' }
  }
}

async function validate(getToken: () => Promise<string>): Promise<Verdict> {
  const refusal = Configs.is_auth_v2_enabled ? await checkSessionToken(getToken) : await checkAccessKey()
  if (refusal) return refusal
  await PersonStore.loadPreviousLoginData()
  if (PersonStore.organization) return checkCampus()
  LogManager.error(new AppStartupError('PersonStore has no organization, need to login'))
  return { status: 'needToLogin' }
}

/** Whether the restored or new session may be used: by its token, its church and its campus. */
export async function validateSession(getToken: () => Promise<string>): Promise<Verdict> {
  try {
    return await validate(getToken)
  } catch (error) {
    LogManager.error(error, { message: 'The session could not be validated' })
    return undetermined
  }
}
