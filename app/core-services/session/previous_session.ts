import { LogManager } from '../monitoring/log_manager'
import { isPassingFailure } from '../requests/passing_failure'
import { keys } from '../tokens/keys'
import { tokenStore } from '../tokens/token_store'
import { LoginManager } from './login_manager'
import { PersonStore } from './person_store'
import { loadPreparedCheckin } from './prepared_checkin'
import { loadFromStartupCache, refreshStartupCache } from './startup_cache'

async function findToken() {
  await tokenStore.restored
  return tokenStore.authToken ?? (await keys.getStoredKey())
}

/** Left behind by a logout that couldn't delete it, or by a sign-in that didn't get far. */
async function forgetLeftoverToken(): Promise<void> {
  LogManager.info('session', 'A token without a church is left over')
  await tokenStore.clearAuth()
  await keys.clear()
}

async function restoreSession(): Promise<boolean> {
  const key = await findToken()
  const { campus, organizationId, personId } = PersonStore
  if (!key || !organizationId) {
    if (key) await forgetLeftoverToken()
    LogManager.info('session', 'No previous session found')
    return false
  }
  try {
    await loadFromStartupCache()
    const ids = { campusId: campus?.id ?? 'undefined', orgId: organizationId, personId: personId ?? 'undefined' }
    LogManager.info('session', 'Loading previous session', ids)
    await LoginManager.updateStoredSessionData({ key })
  } finally {
    // The entries bear no ids: another session must not be answered with them.
    await refreshStartupCache()
  }
  await loadPreparedCheckin()
  return true
}

/**
 * Resolves to whether the session of the app's last run goes on. Fails when that can't be found out at the moment: an
 * outage must cost nobody their login.
 */
export async function loadPreviousSessionIfExists(): Promise<boolean> {
  try {
    return await restoreSession()
  } catch (error) {
    LogManager.warn('startup', 'Failed to load the previous session', { error })
    if (isPassingFailure(error)) throw error
    return false
  }
}
