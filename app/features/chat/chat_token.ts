import { useMemo } from 'react'
import { sessionGeneration } from '@/core-services/app-state/session_control'
import { Configs } from '@/core-services/monitoring/configs'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { cache } from '@/core-services/query-cache/query_client'
import { useReadBehind } from '@/core-services/query-cache/reads'
import { useToken } from '@/core-services/session/token_facade'
import { keys } from '@/core-services/tokens/keys'
import { tokenStore, useAuthState } from '@/core-services/tokens/token_store'

const accessKeyKey = ['AccessKey']

export const isAuthV2 = () => Configs.is_auth_v2_enabled === true

/** Only the older keys need it: session tokens are refreshed before they end. */
export function rereadAccessKey(): void {
  if (!isAuthV2()) cache.refetchQueries({ queryKey: accessKeyKey })
}

type ChatToken = { access_token: string }

/**
 * For a request of the chat that was refused: the service may end a token early, and a phone that was put away for hours
 * still holds an old one. Gives the next token of the same login.
 */
export function useTokenRenewal(refused: ChatToken | undefined): () => Promise<ChatToken | undefined> {
  const { get } = useToken()
  return useMemo(() => {
    const session = sessionGeneration()
    return async () => {
      if (!isAuthV2()) rereadAccessKey()
      else if (refused && refused === tokenStore.authToken)
        await get(true).catch((error) => LogManager.warn('chat', 'The token could not be renewed', { error }))
      const next = isAuthV2() && session === sessionGeneration() ? tokenStore.authToken : undefined
      return next && next !== refused ? next : undefined
    }
  }, [refused, get])
}

/** What the chat signs its requests with. It stays the same object until there is another token. */
export function useChatToken(): ChatToken | undefined {
  const { authToken } = useAuthState()
  const { data: accessKey } = useReadBehind({
    key: accessKeyKey,
    function: async () => (isAuthV2() ? '' : keys.getAccessKey('chat')),
  })
  const olderToken = useMemo(() => ({ access_token: accessKey ?? '' }), [accessKey])
  return isAuthV2() ? (authToken ?? undefined) : olderToken
}
