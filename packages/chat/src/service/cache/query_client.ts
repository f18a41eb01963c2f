import { QueryClient, type QueryKey } from '@tanstack/react-query'
import type { ApiResource } from '../requests/documents'
import type { RequestQueryKey } from '../requests/request_args'
import { isRefusal, statusOf } from '../requests/response_error'
import { newestApiClient } from './published_client'

/** Sends the request that the key describes. */
export async function defaultQueryFn<Data>({ queryKey }: { queryKey: QueryKey }): Promise<ApiResource<Data>> {
  const [url, data, headers, app = 'chat'] = queryKey as RequestQueryKey
  return newestApiClient()[app].get({ url, data, headers })
}

/** A screen that had to wait for its other reads doesn't ask for what came first once more; a return to the app does. */
export const freshWhileOpening = { staleTime: 15_000, refetchOnWindowFocus: 'always' } as const

/** The chat's own cache, apart from the app's. */
export const chatQueryClient = new QueryClient({
  defaultOptions: {
    queries: {
      queryFn: defaultQueryFn,
      // What was made a moment ago may not be found yet.
      retry: (failures, failure) => (statusOf(failure) === 404 ? failures < 2 : failures < 3 && !isRefusal(failure)),
      // Without a network the library would wait in silence. People are to be told.
      networkMode: 'always',
      refetchOnReconnect: true,
      // Parts of a screen that come up one after another share an answer.
      staleTime: 1000,
    },
    mutations: { networkMode: 'always' },
  },
})
