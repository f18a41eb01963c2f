import { secureStorage } from '@/platform/storage/secure_storage'
import { LogManager } from '../monitoring/log_manager'
import { InvalidTokenError } from '../requests/request_errors'
import { FailedToSaveRefreshTokenError, GetTokenError, TokenInvalidDataError, TokenNotFoundError } from './token_errors'
import { fingerprintsOf, isTokenRecord, type TokenRecord } from './token_record'

/** Always holds the token that was written last, whichever session it belongs to. */
export const ACCESS_KEY = 'com.kirkway.access_key'

export const readKeychain = (key: string) => secureStorage.get(key)
export const writeKeychain = (key: string, text: string) => secureStorage.set(key, text)
/** For what can't wait until a keychain that refuses takes it. */
export const tryKeychain = (key: string, text: string) => secureStorage.setOnce(key, text).catch(() => {})
export const deleteKeychain = (key: string) => secureStorage.remove(key)

/** Nothing for a damaged one. The text may be a bare token, so the parser's failure, which quotes it, is dropped. */
function parseToken(text: string): TokenRecord | undefined {
  try {
    const value: unknown = JSON.parse(text)
    return isTokenRecord(value) ? value : undefined
  } catch {
    return undefined
  }
}

/** Nothing when no readable token is stored there. */
export async function readToken(key: string): Promise<TokenRecord | undefined> {
  const text = await readKeychain(key)
  return text ? parseToken(text) : undefined
}

/** The token that was written last. */
export const readAccessKey = () => readToken(ACCESS_KEY)

/** The tokens of all sessions on this phone, in its secure storage. */
export class TokenStore {
  async getToken(key: string): Promise<TokenRecord> {
    LogManager.info('Auth v2', `Reading from secure store with key: ${key}`)
    let text: string | null
    try {
      text = await readKeychain(key)
    } catch (error) {
      LogManager.error(error, { message: 'Failed to access secure store', key })
      throw new GetTokenError(error, key)
    }
    try {
      if (!text) throw new TokenNotFoundError(key)
      const token = parseToken(text)
      if (!token) throw new TokenInvalidDataError(key)
      return token
    } catch (error) {
      LogManager.error(error, { message: 'Invalid token data', key })
      throw new InvalidTokenError(error, `Failed to read token for key ${key}: ${(error as Error).message}`)
    }
  }

  async storeToken(key: string, token: TokenRecord): Promise<void> {
    LogManager.info('Auth v2', 'Writing to secure store', { key, ...fingerprintsOf(token) })
    const text = JSON.stringify(token)
    try {
      await writeKeychain(ACCESS_KEY, text)
      LogManager.info('Auth v2', 'Token written to access key')
      await writeKeychain(key, text)
      LogManager.info('Auth v2', 'Token written to session key')
    } catch (error) {
      LogManager.error(error, { message: 'Failed to store token', key })
      throw new FailedToSaveRefreshTokenError(error, key)
    }
  }
}
