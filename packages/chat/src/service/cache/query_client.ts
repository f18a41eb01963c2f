import { QueryClient, type QueryKey } from '@tanstack/react-query'
import type { ApiResource } from '../requests/documents'
import type { RequestQueryKey } from '../requests/request_args'
import { newestApiClient } from './published_client'

/** Sends the request that the key describes. */
export async function defaultQueryFn<Data>({ queryKey }: { queryKey: QueryKey }): Promise<ApiResource<Data>> {
  const [url, data, headers, app = 'chat'] = queryKey as RequestQueryKey
  return newestApiClient()[app].get({ url, data, headers })
}

/** The chat's own cache, apart from the app's. */
export const chatQueryClient = new QueryClient({
  defaultOptions: {
    // Without a network the library would wait in silence. People are to be told.
    queries: { queryFn: defaultQueryFn, retry: 3, networkMode: 'always', refetchOnReconnect: true },
    mutations: { networkMode: 'always' },
  },
})
