import { storage } from '@/platform/storage/storage'
import { kwInitialRoutes } from '../../app-state/initial_routes'
import { sessionGeneration } from '../../app-state/session_control'
import { LogManager } from '../../monitoring/log_manager'
import { isPassingFailure } from '../../requests/passing_failure'
import { retry } from '../../requests/utilities'
import { readStoredJson } from '../../stored-values/stored_json'
import { keys } from '../../tokens/keys'
import type { TokenRecord } from '../../tokens/token_record'
import { tokenStore } from '../../tokens/token_store'
import { LoginManager } from '../login_manager'
import { PersonStore } from '../person_store'
import { PersonStoreKeys } from '../person_store_keys'
import { loadPreparedCheckin } from '../prepared_checkin'
import { loadSession } from '../saved_sessions'
import { resumeSession } from '../session_data'
import { endWebSession } from '../web_session'
import { recoverLostRecords } from './lost_records'
import { requestsAreAllowed } from './request_hold'
import { clearStartupCache, loadFromStartupCache, refreshStartupCache } from './startup_cache'

async function findToken(): Promise<TokenRecord | undefined> {
  await tokenStore.restored
  if (tokenStore.authToken) return tokenStore.authToken
  try {
    return await keys.getStoredKey()
  } catch {
    // The keychain refuses: what is lost it reports as absent. The screens come, and show that the app is loading.
    await requestsAreAllowed()
    return retry(keys.getStoredKey, { retries: 10, delay: 1000 })
  }
}

/** A logout has taken away its records. One that can't be read at the moment is still there. */
async function hasLoggedOut(): Promise<boolean> {
  const { PersonStorePersonKey, PersonStoreOrganizationKey, PersonStoreCampusKey } = PersonStoreKeys
  const keys = [PersonStorePersonKey, PersonStoreOrganizationKey, PersonStoreCampusKey]
  const records = await Promise.all(keys.map((key) => readStoredJson(key).catch(() => 'unreadable')))
  return !records.some(Boolean)
}

/** Left behind by a logout that couldn't delete it or didn't end, or by a sign-in that didn't get far. */
async function forgetLeftoverToken(): Promise<void> {
  LogManager.info('session', 'A token without a church is left over')
  await tokenStore.clearAuth()
  await keys.clear()
  await PersonStore.forgetStoredData()
}

/** Where the app was closed during a change of church, goes on in the one that was meant. Tells whether that was so. */
async function endChangeOfChurch(): Promise<boolean> {
  const sessionKey = await storage.get(PersonStoreKeys.EnteredSessionKey).catch(() => null)
  if (!sessionKey) return false
  try {
    const { storedKey, ...records } = await loadSession(sessionKey)
    // What lies there may be the former church's.
    clearStartupCache()
    await endWebSession()
    await resumeSession({ ...records, key: storedKey })
    return true
  } catch (error) {
    LogManager.warn('startup', 'The change of church could not be ended', { error })
    return false
  } finally {
    await storage.remove(PersonStoreKeys.EnteredSessionKey)
  }
}

async function restoreSession(): Promise<boolean> {
  if (await endChangeOfChurch()) return true
  const key = await findToken()
  const isKnown = PersonStore.organization || PersonStore.campus || PersonStore.person
  if (!isKnown && (!key || (await hasLoggedOut()))) {
    if (key) await forgetLeftoverToken()
    LogManager.info('session', 'No previous session found')
    return false
  }
  if (!key) throw new Error('The token of the session is lost')
  await recoverLostRecords(key)
  const { campus, organizationId, personId } = PersonStore
  try {
    await loadFromStartupCache()
    const ids = { campusId: campus?.id ?? 'undefined', orgId: organizationId, personId: personId ?? 'undefined' }
    LogManager.info('session', 'Loading previous session', ids)
    await LoginManager.updateStoredSessionData({ key })
  } finally {
    // The entries bear no ids: another session must not be answered with them.
    await refreshStartupCache()
  }
  await loadPreparedCheckin().catch((error) =>
    LogManager.warn('startup', 'The prepared check-in is not readable', { error }),
  )
  return true
}

/**
 * Resolves to whether the session of the app's last run goes on. Fails when that can't be found out at the moment: an
 * outage must cost nobody their login. A session that can't go on ends in a logout.
 */
export async function loadPreviousSessionIfExists(): Promise<boolean> {
  const generation = sessionGeneration()
  try {
    return await restoreSession()
  } catch (error) {
    LogManager.warn('startup', 'Failed to load the previous session', { error })
    if (isPassingFailure(error)) throw error
    // Nothing half restored may stay. Before the session's provider is there, nobody would hear of the logout.
    await requestsAreAllowed()
    if (generation === sessionGeneration()) await LoginManager.logoutCurrentPerson(kwInitialRoutes.loggedOut, false)
    return false
  }
}
