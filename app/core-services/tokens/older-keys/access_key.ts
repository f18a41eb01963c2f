import { refreshReachability } from '@/platform/network/reachability'
import { Alert } from '@/platform/windows/alert'
import { appEvents, EVENT_ACCESS_TOKEN_REFRESHED, emitConnectionLost } from '../../app-state/app_events'
import { isLoggingOut, logoutAfterRefusal, sessionControl, sessionGeneration } from '../../app-state/session_control'
import { addressForLog } from '../../monitoring/address_for_log'
import { AnalyticsManager } from '../../monitoring/analytics_manager'
import { LogManager } from '../../monitoring/log_manager'
import { LogoutError } from '../../requests/request_errors'
import { retry } from '../../requests/utilities'
import { fingerprintsOf, isExpired, kindOfToken, lastSix, type TokenRecord, tokenAgeInSeconds } from '../token_record'
import { readAccessKey } from '../token_storage'
import { tokenStore } from '../token_store'
import { fetchGuestKey, refreshAccessKey, stopAtLogout } from './key_requests'
import { writeStoredKey } from './stored_key'

export const INVALID_ACCESS_KEY_TOKEN = 'invalid_access_key_token'

/** Days after which a key isn't refreshed any more: one less than the service would. */
const OLDEST_KEY = 89

export class Over90DaysOldError extends Error {
  constructor(days: number) {
    super(`Stored key expired: ${days} days old`)
    this.name = 'Over90DaysOldError'
  }
}

/** Who asked for the key, for the log. */
interface Place {
  source: string
  address: string
}

/** A shown logout alert is the last one until a fresh key has been found. */
let alertShown = false

let renewal: { of: string; result: Promise<string> } | undefined

async function refresh(key: TokenRecord): Promise<TokenRecord> {
  LogManager.info('keys', 'Refreshing the access key', { refresh_token: lastSix(key.refresh_token) })
  const refreshed = await retry(() => refreshAccessKey(key), { retries: 3, delay: 500, errorHandler: stopAtLogout })
  LogManager.info('refreshAccessKey', 'Successfully refreshed token', fingerprintsOf(refreshed))
  return refreshed
}

async function renew(key: TokenRecord): Promise<string> {
  const { storageId } = tokenStore
  const { subdomain = '' } = key
  const isGuest = kindOfToken(key) === 'guest'
  const renewed = isGuest
    ? await retry(() => fetchGuestKey(subdomain), { retries: 3, delay: 500, errorHandler: stopAtLogout })
    : await refresh(key)
  if (storageId) await tokenStore.renew(storageId, renewed)
  else await writeStoredKey(renewed)
  // By a clock that is fast it has run out already: whoever reads it again would renew it again, without end.
  if (!isGuest && !isExpired(renewed)) appEvents.emit(EVENT_ACCESS_TOKEN_REFRESHED)
  return renewed.access_token
}

/** The result is kept for those who have read the same key before it was renewed. */
function sharedRenewal(key: TokenRecord): Promise<string> {
  if (renewal?.of === key.access_token) return renewal.result
  const result = renew(key)
  renewal = { of: key.access_token, result }
  result.catch(() => {
    if (renewal?.result === result) renewal = undefined
  })
  return result
}

function requireRecent(key: TokenRecord, place: Place): void {
  const days = Math.floor(tokenAgeInSeconds(key) / 86_400)
  if (days < OLDEST_KEY) return
  const error = new Over90DaysOldError(days)
  AnalyticsManager.logError('Keys', { error_data: error.message })
  LogManager.warn('keys', error.message, place)
  throw error
}

function canBeRenewed(key: TokenRecord): boolean {
  const kind = kindOfToken(key)
  return kind === 'access' || (kind === 'guest' && !!key.subdomain)
}

async function endSession(key: TokenRecord, place: Place): Promise<void> {
  LogManager.error('Guest or impersonation token expired', { kind: kindOfToken(key), ...place })
  if (isLoggingOut()) return
  if (!alertShown) Alert.alert('Session expired', 'Your session has expired. Please log in again.')
  alertShown = true
  await sessionControl().deleteSessionForCurrentUser()
  await sessionControl().logoutCurrentPerson()
}

async function findKey(place: Place): Promise<string> {
  const key = await readAccessKey()
  if (!key) {
    LogManager.error('No AccessKey found', { ...place })
    return INVALID_ACCESS_KEY_TOKEN
  }
  if (!isExpired(key)) {
    LogManager.remoteDebugLog('keys', 'AccessKey found!')
    alertShown = false
    return key.access_token
  }
  LogManager.remoteDebugLog('keys', 'Make new AccessKey')
  requireRecent(key, place)
  if (!canBeRenewed(key)) {
    await endSession(key, place)
    return INVALID_ACCESS_KEY_TOKEN
  }
  try {
    return await sharedRenewal(key)
  } catch (error) {
    if (error instanceof LogoutError) {
      LogManager.warn('getAccessKey', 'Failed to refresh access key for known reason', { error })
      throw error
    }
    LogManager.error(error, { message: 'Failed to refresh access key', ...place })
    return INVALID_ACCESS_KEY_TOKEN
  }
}

async function logOutWithAlert(error: unknown, title: string, message: string): Promise<void> {
  alertShown = true
  const isLoggedOut = await logoutAfterRefusal(error)
  if (isLoggedOut) Alert.alert(title, message, [{ text: 'Log in', isPreferred: true }])
  else alertShown = false
}

async function giveUp(error: unknown): Promise<void> {
  if (error instanceof Over90DaysOldError && !alertShown) {
    const message =
      "It looks like you haven't used Kirkway in the last 90 days. For security, we need you to log in again."
    await logOutWithAlert(error, 'Welcome back!', message)
  } else if (error instanceof LogoutError && !alertShown) {
    await logOutWithAlert(error, 'Login', error.alert)
  } else if ((await refreshReachability()) === false) {
    emitConnectionLost()
    LogManager.remoteDebugLog('keys', 'Internet not reachable.')
  } else {
    LogManager.remoteDebugLog('keys', 'Have internet connection so log them out.')
    await logoutAfterRefusal(error)
  }
}

/** Never fails: where no key can be had, it sees to the consequences and gives `INVALID_ACCESS_KEY_TOKEN`. */
export async function getAccessKey(source: string, address?: string): Promise<string> {
  const place = { source, address: addressForLog(address) }
  const generation = sessionGeneration()
  try {
    return await findKey(place)
  } catch (error) {
    LogManager.error(error, { message: 'Failed to get access key', ...place })
    // The end of a former session's key must not end the present session.
    if (generation === sessionGeneration()) await giveUp(error)
    return INVALID_ACCESS_KEY_TOKEN
  }
}
