import { LogManager } from '../../monitoring/log_manager'
import { fingerprintsOf, lastSix, type TokenRecord } from '../token_record'
import { ACCESS_KEY, readAccessKey, writeKeychain } from '../token_storage'

/** Stores a key and makes sure that it is there. */
export async function writeStoredKey(key: TokenRecord): Promise<void> {
  const facts = { key: ACCESS_KEY, ...fingerprintsOf(key) }
  LogManager.info('writeKeychain', 'Writing token to secure storage')
  try {
    await writeKeychain(ACCESS_KEY, JSON.stringify(key))
    const stored = await readAccessKey()
    if (stored?.access_token !== key.access_token) {
      throw new Error(`Failed to write token. Previous token still exists: ${lastSix(stored?.refresh_token)}`)
    }
    LogManager.info('writeKeychain', 'Token written to secure storage', facts)
  } catch (error) {
    LogManager.error(error, facts)
    throw error
  }
}
