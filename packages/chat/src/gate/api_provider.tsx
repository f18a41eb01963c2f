import { QueryClientProvider, usePrefetchQuery } from '@tanstack/react-query'
import type { ReactNode } from 'react'
import { useChatContext } from '../host/chat_context'
import { publishClient, publishedEnvironment } from '../service/cache/published_client'
import { chatQueryClient } from '../service/cache/query_client'
import { resetChat } from '../service/cache/reset_chat'
import { useApiClient } from '../service/requests/api_client'
import { getRequestQueryKey } from '../service/requests/request_args'
import { appGrantsRequestArgs } from './app_grants'

/** Gives everything inside the chat's cache, and its reads the session of the chat's context. */
export function ApiProvider({ children }: { children: ReactNode }) {
  const { session } = useChatContext()
  const apiClient = useApiClient()
  // While drawing: a screen that waits for a read sends it before any effect has run.
  if ((publishedEnvironment() ?? session.env) !== session.env) resetChat()
  publishClient({ session, apiClient })
  usePrefetchQuery({ queryKey: getRequestQueryKey(appGrantsRequestArgs) }, chatQueryClient)

  return <QueryClientProvider client={chatQueryClient}>{children}</QueryClientProvider>
}
