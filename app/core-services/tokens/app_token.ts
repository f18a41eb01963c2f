import { LogManager } from '../monitoring/log_manager'
import {
  AppTokenExpiredError,
  FailedToRetrieveAppTokenError,
  HttpError,
  MaintenanceModeError,
  NetworkError,
  TokenExpiredError,
  throwOnAppTokenErrors,
} from '../requests/request_errors'
import { createSingletonPromise } from '../requests/utilities'
import { getCredential, requestToken } from './oauth'
import { failWithRefusal } from './refused_answer'
import { checkResponseErrors, handleAuthError } from './response_checks'
import { readOAuthToken } from './token_answers'
import { isExpired, type TokenRecord } from './token_record'
import { tokenStore } from './token_store'

async function fetchAppToken(): Promise<TokenRecord> {
  const response = await requestToken({ grant_type: 'client_credentials', scope: getCredential('scopes') })
  await throwOnAppTokenErrors(response)
  MaintenanceModeError.throwOn(response)
  if (!response.ok) throw new HttpError(`OAuth error: HTTP ${response.status}`, response)
  return readOAuthToken(response)
}

async function renew(): Promise<string> {
  try {
    const token = await fetchAppToken().catch(handleAuthError)
    tokenStore.setAppToken(token)
    return token.access_token
  } catch (error) {
    LogManager.error(error, { message: 'Failed to get application token' })
    NetworkError.throwOn(error)
    throw new FailedToRetrieveAppTokenError((error as Error).message, error)
  }
}

const flight = createSingletonPromise<string>()

const get = (forceRefresh = false) =>
  flight(async () => {
    const { appToken } = tokenStore
    return appToken && !forceRefresh && !isExpired(appToken) ? appToken.access_token : renew()
  })

async function onResponse(response: Response, usedToken?: string): Promise<Response> {
  try {
    return await checkResponseErrors(response)
  } catch (error) {
    if (error instanceof TokenExpiredError)
      return handleAuthError(new AppTokenExpiredError(error.message, error.result))
    return failWithRefusal('useAppToken', error, usedToken)
  }
}

const appToken = { init: undefined, get, clear: async () => tokenStore.clearAppToken(), onResponse }

/** The app's own login, for what lies outside any church: the search for one, and signing in. */
export const useAppToken = () => appToken
