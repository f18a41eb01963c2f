import { LogManager } from '../monitoring/log_manager'
import { isPassingFailure } from '../requests/passing_failure'
import { pathSegment } from '../requests/path_segment'
import {
  AuthError,
  FailedToRefreshTokenError,
  HttpError,
  MaintenanceModeError,
  NetworkError,
  TokenExpiredError,
  TokenKeyNotFoundError,
  TokenRevokedError,
  throwOnRefreshTokenErrors,
} from '../requests/request_errors'
import { Uri } from '../requests/uri'
import { Request } from '../signed-requests/request'
import { requestToken } from '../tokens/oauth'
import { failWithRefusal } from '../tokens/refused_answer'
import { checkResponseErrors, ensureOk } from '../tokens/response_checks'
import { readOAuthToken, readTokenDocument } from '../tokens/token_answers'
import { TokenNotFoundError } from '../tokens/token_errors'
import { createTokenFlight } from '../tokens/token_flight'
import { fingerprintsOf, isExpired, lastSix, storageIdOf, type TokenRecord } from '../tokens/token_record'
import { tokenStore } from '../tokens/token_store'

/** Signs in as one of the people that a verified contact belongs to. */
async function init(contactId: string, personId: string, organizationId: string): Promise<TokenRecord> {
  const contact = `/global/v2/verified_contacts/${pathSegment(contactId)}`
  const address = Uri.api(`${contact}/people/${pathSegment(personId)}/authenticate`)
  const response = await ensureOk(await Request.signedGlobal(address, { method: 'POST' }))
  const token = await readTokenDocument(response)
  await tokenStore.setAuth('access', token, storageIdOf(organizationId, personId))
  return token
}

async function sendRefresh({ refresh_token }: TokenRecord): Promise<Response> {
  try {
    if (!refresh_token) throw new Error('The token has no refresh token')
    return await requestToken({ grant_type: 'refresh_token', refresh_token })
  } catch (error) {
    LogManager.warn('Auth v2', 'Failed to get a new access token', { error })
    NetworkError.throwOn(error)
    throw new FailedToRefreshTokenError(error, `Failed to get a new token: ${(error as Error).message}`)
  }
}

async function refresh(token: TokenRecord): Promise<string> {
  const { storageId } = tokenStore
  if (!storageId) throw new TokenKeyNotFoundError('Token key not found')
  const { refresh_token, created_at } = token
  LogManager.info('Auth v2', 'Token refresh request', { refresh_token: lastSix(refresh_token), created_at })
  const response = await sendRefresh(token)
  await throwOnRefreshTokenErrors(response, token)
  MaintenanceModeError.throwOn(response)
  if (!response.ok) throw new HttpError(`Failed to refresh token: HTTP ${response.status}`, response)
  const renewed = await readOAuthToken(response)
  LogManager.info('Auth v2', 'Token refresh response', fingerprintsOf(renewed))
  await tokenStore.renew(storageId, renewed)
  return renewed.access_token
}

async function obtain(forceRefresh: boolean): Promise<string> {
  const { authToken: token, storageId } = tokenStore
  if (!token) throw new TokenNotFoundError(storageId, 'Access token not found')
  return forceRefresh || isExpired(token) ? refresh(token) : token.access_token
}

const flight = createTokenFlight((error) => {
  if (error instanceof AuthError && error.logLevel === 'warn') {
    LogManager.warn('Auth v2', 'Expected failure to get access token', { error })
  } else {
    LogManager.error(error, { message: 'Failed to get access token' })
  }
})
const get = (forceRefresh = false) => flight(() => obtain(forceRefresh))

/**
 * A service may end a token as soon as it gives the next one, whose answer is still on its way here, or was lost. Only
 * once the renewal is refused as well the login is over.
 */
async function renewRevoked(): Promise<void> {
  try {
    await get(true)
  } catch (failure) {
    // An `AuthError` has been dealt with, and a passing failure tells nothing about the login.
    if (failure instanceof AuthError || isPassingFailure(failure)) throw failure
  }
}

async function onResponse(response: Response, usedToken?: string): Promise<Response> {
  try {
    return await checkResponseErrors(response)
  } catch (error) {
    // The app's own token may have expired, or another request may have renewed the person's already.
    const isHeld = !!usedToken && usedToken === tokenStore.authToken?.access_token
    if (error instanceof TokenExpiredError && isHeld) await get(true)
    if (error instanceof TokenRevokedError && isHeld) await renewRevoked()
    return failWithRefusal('useAccessToken', error, usedToken)
  }
}

const accessToken = { init, get, clear: () => tokenStore.clearAuth(), onResponse }

/** A person's login: begins with a verified contact and lasts as long as it can be refreshed. */
export const useAccessToken = () => accessToken
