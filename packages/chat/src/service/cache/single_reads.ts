import { type UseSuspenseQueryOptions, useQuery } from '@tanstack/react-query'
import type { ApiResource } from '../requests/documents'
import { getRequestQueryKey, type RequestArgs } from '../requests/request_args'
import { throwResponseError } from '../requests/response_error'
import { useSuspenseQuery } from './awaited_queries'
import { defaultQueryFn } from './query_client'

/** The component waits for the answer, and fails with it. */
export function useSuspenseGet<Data>(args: RequestArgs, options?: Partial<UseSuspenseQueryOptions<ApiResource<Data>>>) {
  const { data: document, ...query } = useSuspenseQuery<ApiResource<Data>>({
    queryKey: getRequestQueryKey(args),
    queryFn: (context) => defaultQueryFn<Data>(context).catch(throwResponseError),
    ...options,
  })
  return { ...document, ...query }
}

export function useApiGet<Data>({ enabled = true, ...args }: RequestArgs & { enabled?: boolean | undefined }) {
  const { data: document, ...query } = useQuery<ApiResource<Data>>({
    queryKey: getRequestQueryKey(args),
    queryFn: defaultQueryFn,
    enabled,
  })
  return { data: document?.data, meta: document?.meta, links: document?.links, ...query }
}
