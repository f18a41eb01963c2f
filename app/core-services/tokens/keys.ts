import { getAccessKey } from './older-keys/access_key'
import { clearApplicationKey, getApplicationKey } from './older-keys/application_key'
import { fetchGuestKey } from './older-keys/key_requests'
import { writeStoredKey } from './older-keys/stored_key'
import { kindOfToken, type TokenKind, type TokenRecord } from './token_record'
import { ACCESS_KEY, deleteKeychain, readAccessKey } from './token_storage'

export { INVALID_ACCESS_KEY_TOKEN } from './older-keys/access_key'
export { INVALID_APPLICATION_KEY_TOKEN } from './older-keys/application_key'
/** What signing in with a key fails with for a child. */
export const UNDER_AGE_USER = 'Underage user'

const guestKeyFlights = new Map<string, Promise<TokenRecord>>()

async function fetchAndStoreGuestKey(subdomain: string): Promise<TokenRecord> {
  const key = await fetchGuestKey(subdomain)
  await writeStoredKey(key)
  return key
}

async function storedKeyIs(kind: TokenKind): Promise<boolean> {
  const key = await readAccessKey()
  return !!key && kindOfToken(key) === kind
}

/**
 * The older way to sign requests, in use after the remote configuration has taken the session tokens back. Its one
 * key is the token that was written last, by whichever way, so it is always read afresh.
 */
export const keys = {
  getAccessKey,
  getApplicationKey,
  clearApplicationKey,

  /** Makes a guest's key for the church the current one. */
  getGuestToken(subdomain: string): Promise<TokenRecord> {
    const pending = guestKeyFlights.get(subdomain)
    if (pending) return pending
    const flight = fetchAndStoreGuestKey(subdomain).finally(() => guestKeyFlights.delete(subdomain))
    guestKeyFlights.set(subdomain, flight)
    return flight
  },

  getStoredKey: readAccessKey,
  readAccessTokenFromStorage: readAccessKey,
  writeStoredKey,

  /** Whether the current session is a guest's. */
  isOrgToken: () => storedKeyIs('guest'),
  isImpersonationToken: () => storedKeyIs('impersonation'),

  async clear(): Promise<void> {
    clearApplicationKey()
    await deleteKeychain(ACCESS_KEY)
  },

  async expireAccessTokenForTesting(createdAt: number): Promise<void> {
    const key = await readAccessKey()
    if (key) await writeStoredKey({ ...key, created_at: createdAt })
  },
}
