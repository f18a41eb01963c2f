import { LogManager } from '../monitoring/log_manager'
import { LogoutError, TokenExpiredError, TokenRevokedError } from '../requests/request_errors'
import { handleAuthError } from './response_checks'
import { isGlobalRequest } from './signing'
import { tokenStore } from './token_store'

/** Does what the refusal of a signed request demands, then fails with it. */
export async function failWithRefusal(provider: string, error: unknown, usedToken?: string): Promise<never> {
  if (error instanceof LogoutError) {
    // The end of the app's own token says nothing about anybody's login: the next one is fetched.
    if (error instanceof TokenRevokedError && isGlobalRequest((error.result as Response).url)) {
      throw new TokenExpiredError('The app token has ended', error)
    }
    const { authToken, appToken } = tokenStore
    const isHeld = !usedToken || [authToken, appToken].some((token) => token?.access_token === usedToken)
    // A service ends a token when the next one is first used. That is no reason to end the login: the request is
    // repeated with the next one, if there still is a login.
    if (!isHeld) throw authToken ? new TokenExpiredError('The token has been replaced', error) : error
    if (error.logLevel === 'warn') {
      LogManager.warn('Auth v2', `${provider}.onResponse failed with an expected LogoutError of ${error.name}`, {
        error,
      })
    } else {
      LogManager.error(error, { message: `${provider}.onResponse failed with a LogoutError` })
    }
  }
  return handleAuthError(error)
}
