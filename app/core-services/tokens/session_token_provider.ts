import { currentAppState } from '@/platform/device/app_state'
import { addressForLog } from '../monitoring/address_for_log'
import { Configs } from '../monitoring/config_manager'
import { LogManager } from '../monitoring/log_manager'
import { LogoutError } from '../requests/request_errors'
import type { RequestOptions } from '../requests/send'
import { keys } from './keys'
import { checkResponseErrors, handleAuthError } from './response_checks'
import { type SignedRequest, sessionTokenRef, type TokenFacade } from './session_token_ref'
import { isGlobalRequest, signedWith } from './signing'
import { TokenNotFoundError } from './token_errors'
import { kindOfToken, lastSix, storageIdOf, type TokenRecord } from './token_record'
import { TokenStore } from './token_storage'
import { tokenStore } from './token_store'

function facadeFor(attempt: string): TokenFacade {
  if (sessionTokenRef.current) return sessionTokenRef.current
  throw new Error(`Attempting ${attempt} but it has not been initialized`)
}

/** A task in the background may run without the screens that hold the token facade. */
const runsWithoutScreens = () => !sessionTokenRef.current && currentAppState() !== 'active'

/** Signs requests and examines their answers for the request client, which lives outside the screens. */
export const SessionTokenProvider = {
  get: async (): Promise<string> => facadeFor('to get sessionTokenRef').get(),

  clear: async (): Promise<void> => facadeFor('to clear sessionTokenRef').clear(),

  async onRequest(
    address: string,
    options: RequestOptions,
    refresh?: boolean,
    refusedToken?: string,
  ): Promise<SignedRequest> {
    if (runsWithoutScreens()) return SessionTokenProvider.backgroundOnRequest(address, options)
    return facadeFor('onRequest for sessionTokenRef').onRequest(address, options, refresh, refusedToken)
  },

  async onResponse(response: Response, usedToken?: string): Promise<Response> {
    if (runsWithoutScreens()) return SessionTokenProvider.backgroundOnResponse(response)
    return facadeFor('onResponse for sessionTokenRef').onResponse(response, usedToken)
  },

  /** Signs with the stored token as it is: nothing can be renewed here. */
  async backgroundOnRequest(address: string, options: RequestOptions): Promise<SignedRequest> {
    await tokenStore.restored
    const { appToken, storageId } = tokenStore
    const storedToken = () => (storageId ? new TokenStore().getToken(storageId) : undefined)
    const token = isGlobalRequest(address) ? appToken : await storedToken()
    if (!token) throw new TokenNotFoundError(storageId, 'Unable to make request in background: no token found')
    LogManager.info('Auth v2', 'Making request with token in background', {
      request: addressForLog(address),
      token: lastSix(token.access_token),
    })
    return [address, signedWith(token.access_token, options)]
  },

  /** Never logs the person out. */
  async backgroundOnResponse(response: Response): Promise<Response> {
    const { status, url } = response
    try {
      await checkResponseErrors(response)
    } catch (error) {
      LogManager.warn('Auth v2', 'Error checking response in background', { error })
      if (error instanceof LogoutError) throw error
      return handleAuthError(error)
    }
    LogManager.info('Auth v2', 'Checking response in background', { response: { status, url: addressForLog(url) } })
    return response
  },

  /** Makes a session's token the current one when the session is loaded or switched to. */
  async rehydrate(
    organizationId: string | null | undefined,
    personId: string | null | undefined,
    token: TokenRecord,
  ): Promise<void> {
    await tokenStore.restored
    const newStorageId = storageIdOf(organizationId, personId)
    const { authToken, storageId } = tokenStore
    const storageIdsMatch = storageId === newStorageId
    const tokensMatch = authToken?.access_token === token.access_token
    const held = { refresh_token: lastSix(authToken?.refresh_token), created_at: authToken?.created_at }
    if (!storageIdsMatch || !tokensMatch) {
      LogManager.info('Auth v2', 'Session needs rehydration', {
        storageId,
        newStorageId,
        storageIdsMatch,
        hasToken: !!authToken,
        tokensMatch,
        ...held,
      })
      return tokenStore.resumeAuth(kindOfToken(token), token, newStorageId)
    }
    LogManager.info('Auth v2', 'Skipping session rehydration', { storageId, newStorageId, ...held })
    if (Configs.is_auth_v2_enabled !== true) await keys.writeStoredKey(token)
  },
}
