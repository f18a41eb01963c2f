import { useMemo } from 'react'
import { Configs } from '@/core-services/monitoring/configs'
import { useCache } from '@/core-services/query-cache/cache_hooks'
import { cache } from '@/core-services/query-cache/query_client'
import { keys } from '@/core-services/tokens/keys'
import { useAuthState } from '@/core-services/tokens/token_store'

const accessKeyKey = ['AccessKey']

export const isAuthV2 = () => Configs.is_auth_v2_enabled === true

/** Only the older keys need it: session tokens are refreshed before they end. */
export function rereadAccessKey(): void {
  if (!isAuthV2()) cache.refetchQueries({ queryKey: accessKeyKey })
}

/** What the chat signs its requests with. It stays the same object until there is another token. */
export function useChatToken(): { access_token: string } | undefined {
  const { authToken } = useAuthState()
  const { data: accessKey } = useCache({
    key: accessKeyKey,
    function: async () => (isAuthV2() ? '' : keys.getAccessKey('chat')),
  })
  const olderToken = useMemo(() => ({ access_token: accessKey ?? '' }), [accessKey])
  return isAuthV2() ? (authToken ?? undefined) : olderToken
}
