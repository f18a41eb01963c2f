import { QueryClientProvider, usePrefetchQuery } from '@tanstack/react-query'
import type { ReactNode } from 'react'
import { useChatContext } from '../host/chat_context'
import { appGrantsRequestArgs } from '../new-conversation/app_grants'
import { useApiClient } from '../requests/api_client'
import { getRequestQueryKey } from '../requests/request_args'
import { publishClient, publishedEnvironment } from './published_client'
import { chatQueryClient } from './query_client'
import { resetChat } from './reset_chat'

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
