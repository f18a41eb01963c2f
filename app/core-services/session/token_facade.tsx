import { useEffect, useMemo } from 'react'
import { addressForLog } from '../monitoring/address_for_log'
import { LogManager } from '../monitoring/log_manager'
import type { RequestOptions } from '../requests/send'
import { useAppToken } from '../tokens/app_token'
import { useGuestToken } from '../tokens/guest_token'
import { useImpersonationToken } from '../tokens/impersonation_token'
import { type SignedRequest, sessionTokenRef, type TokenFacade } from '../tokens/session_token_ref'
import { isGlobalRequest, signedWith } from '../tokens/signing'
import { lastSix, type TokenKind } from '../tokens/token_record'
import { tokenStore, useAuthState } from '../tokens/token_store'
import { useAccessToken } from './access_token'

interface Inits {
  app: undefined
  access: ReturnType<typeof useAccessToken>['init']
  guest: ReturnType<typeof useGuestToken>['init']
  impersonation: ReturnType<typeof useImpersonationToken>['init']
}

/** Without a kind: the tokens of whatever login is current. */
export function useToken<Kind extends keyof Inits = TokenKind>(kind?: Kind): TokenFacade & { init: Inits[Kind] } {
  const state = useAuthState()
  const app = useAppToken()
  const access = useAccessToken()
  const guest = useGuestToken()
  const impersonation = useImpersonationToken()

  return useMemo(() => {
    const providers = { app, access, guest, impersonation }
    // Asked at each call: a sign-in sends requests before anything is drawn anew.
    const provider = () => providers[kind ?? tokenStore.authType]

    async function get(forceRefresh?: boolean): Promise<string> {
      await tokenStore.restored
      return provider().get(forceRefresh)
    }

    async function onRequest(
      address: string,
      options: RequestOptions,
      forceRefresh = false,
      refusedToken?: string,
    ): Promise<SignedRequest> {
      await tokenStore.restored
      const { appToken, authToken } = tokenStore
      const isGlobal = isGlobalRequest(address)
      const held = isGlobal ? appToken : authToken
      // Another request may have renewed the token since this one was refused.
      const mustRenew = forceRefresh && (!refusedToken || refusedToken === held?.access_token)
      const token = await (isGlobal ? app : provider()).get(mustRenew)
      LogManager.remoteDebugLog('Auth v2', 'Making request with token', {
        address: addressForLog(address),
        token: lastSix(token),
        formerToken: lastSix(authToken?.access_token),
      })
      return [address, signedWith(token, options)]
    }

    return {
      token: kind === 'app' ? state.appToken : state.authToken,
      init: providers[kind ?? state.authType].init as Inits[Kind],
      get,
      async clear() {
        tokenStore.clearAppToken()
        await tokenStore.clearAuth()
      },
      onRequest,
      onResponse: (response, usedToken) => provider().onResponse(response, usedToken),
    }
  }, [kind, state, app, access, guest, impersonation])
}

/** Draws nothing: gives the requests of the whole app their tokens. */
export function AuthMountableRef() {
  sessionTokenRef.current = useToken()
  useEffect(() => LogManager.info('Auth v2', 'AuthMountableRef session mounted'), [])
  return null
}
