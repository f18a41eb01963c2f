import { LogManager } from '../monitoring/log_manager'
import {
  GuestSubdomainNotFoundError,
  GuestTokenError,
  NetworkError,
  TokenKeyNotFoundError,
  TokenMetadataMissingError,
} from '../requests/request_errors'
import { normalizedSubdomain, requestChurchToken } from './church_host'
import { failWithRefusal } from './refused_answer'
import { checkResponseErrors, handleAuthError } from './response_checks'
import { readTokenDocument } from './token_answers'
import { createTokenFlight } from './token_flight'
import { GUEST_STORAGE_ID, isExpired, type TokenRecord } from './token_record'
import { tokenStore } from './token_store'

async function fetchGuestToken(subdomain: string): Promise<TokenRecord> {
  try {
    const response = await requestChurchToken(subdomain)
    GuestSubdomainNotFoundError.throwOn(response)
    NetworkError.throwOn(response)
    GuestTokenError.throwOn(response, subdomain)
    return { ...(await readTokenDocument(response)), subdomain }
  } catch (error) {
    LogManager.warn('Auth v2', 'Failed to get a new guest token', { subdomain, error })
    NetworkError.throwOn(error)
    throw error
  }
}

async function init(givenSubdomain: string): Promise<TokenRecord> {
  const subdomain = normalizedSubdomain(givenSubdomain ?? '')
  if (!subdomain) throw new GuestTokenError('Subdomain is required')
  try {
    const token = await fetchGuestToken(subdomain)
    await tokenStore.setAuth('guest', token, GUEST_STORAGE_ID)
    return token
  } catch (error) {
    LogManager.error(error, { message: 'Failed to initialize guest token:', subdomain })
    return handleAuthError(error)
  }
}

async function obtain(forceRefresh: boolean): Promise<string> {
  const { authToken } = tokenStore
  if (!authToken) throw new TokenKeyNotFoundError('No guest token found in cache')
  if (!forceRefresh && !isExpired(authToken)) return authToken.access_token
  if (!authToken.subdomain) throw new TokenMetadataMissingError()
  const renewed = await fetchGuestToken(authToken.subdomain)
  await tokenStore.renew(GUEST_STORAGE_ID, renewed)
  return renewed.access_token
}

const flight = createTokenFlight((error) => LogManager.error(error, { message: 'Failed to get guest token' }))
const get = (forceRefresh = false) => flight(() => obtain(forceRefresh))

async function onResponse(response: Response, usedToken?: string): Promise<Response> {
  try {
    return await checkResponseErrors(response)
  } catch (error) {
    return failWithRefusal('useGuestToken', error, usedToken)
  }
}

const guestToken = { init, get, clear: () => tokenStore.clearAuth(), onResponse }

/** Lets somebody look round one church without a login. */
export const useGuestToken = () => guestToken
