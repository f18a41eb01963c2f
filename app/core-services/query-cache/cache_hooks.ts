import {
  type QueryKey,
  type UseSuspenseInfiniteQueryOptions,
  type UseSuspenseInfiniteQueryResult,
  useQueries,
  useQuery,
  useSuspenseInfiniteQuery,
  useSuspenseQuery,
} from '@tanstack/react-query'
import { useCallback, useMemo } from 'react'
import { usePromise } from '../app-state/use_promise'
import { type CachedRequest, type Document, getCacheKey, getRequestPath, withRelationships } from '../requests/json_api'
import { isPassingFailure } from '../requests/passing_failure'
import type { RequestOptions } from '../requests/send'
import { Uri } from '../requests/uri'
import { Request } from '../signed-requests/request'
import { answerFor, answersWithFailures, failureOfRead, readOrValue, retryOnce } from './failed_reads'
import { freshUntilDrawn } from './first_drawing'
import { cache } from './query_client'

// biome-ignore lint/suspicious/noExplicitAny: the path decides what is answered; who knows it names the type
type AnyData = any

export interface ApiCacheRequest extends CachedRequest {
  options?: RequestOptions | undefined
}

async function readDocument(path: string, options?: RequestOptions): Promise<Document<AnyData>> {
  const answer = withRelationships(await Request.get(path, options))
  if (!answer) throw new Error('The service has given an empty answer')
  return answer
}

/** What a screen shows outlives a read that can't be repeated at the moment; any other failure ends it. */
function throwLastingFailure({ error, isFetching }: { error: unknown; isFetching: boolean }): void {
  if (error && !isFetching && !isPassingFailure(error)) throw error
}

interface FailedAnswer {
  errors?: { detail?: string }[]
  errorStatus?: number
}

async function failureAsDocument(failure: unknown): Promise<Partial<Document<AnyData>> & FailedAnswer> {
  const { json, status } = failure as Response
  if (!json) throw failure
  return { ...(await json.call(failure)), errorStatus: status }
}

interface ReadSettings {
  enabled?: boolean | undefined
  refetchOnMount?: boolean | 'always' | undefined
  staleTime?: number | undefined
}

/** A read that doesn't hold the screen up. A refused one has `errors` and `errorStatus` in place of `data`. */
export function useApiCache<Data = AnyData>({
  path,
  params,
  options,
  enabled = true,
  refetchOnMount = true,
  staleTime = 0,
}: ApiCacheRequest & ReadSettings) {
  const queryKey = getCacheKey({ path, params, options })
  const query = useQuery(
    {
      queryKey,
      queryFn: () =>
        readDocument(getRequestPath({ path, params }), options).catch((failure) =>
          answerFor(failure, cache.getQueryData(queryKey), () => failureAsDocument(failure)),
        ),
      enabled,
      refetchOnMount,
      staleTime,
      retry: retryOnce,
      meta: answersWithFailures,
    },
    cache,
  )
  const document: Partial<Document<AnyData>> & FailedAnswer = query.data ?? {}
  const data: Data | undefined = document.data
  const { refetch, isFetched, isFetching, isLoading, isRefetching } = query
  return { ...document, data, refetch, isFetched, isFetching, isLoading, isRefetching }
}

interface CacheRequest<Result> {
  key: QueryKey
  function: () => Promise<Result>
  /**
   * The value of a read that failed; `failure` then tells why. Such a read is not repeated, and its value goes with
   * its last reader. After a passing failure an answer that is held stays instead.
   */
  whenFailed?: (failure: unknown) => NoInfer<Result>
  enabled?: boolean
  suspense?: boolean
  refetchOnMount?: boolean | 'always'
  refetchOnWindowFocus?: boolean
}

/** The answer of any function. With `suspense` the component waits for it, and fails with it. */
export function useCache<Result>({
  key,
  function: read,
  whenFailed,
  enabled = true,
  suspense = false,
  refetchOnMount = true,
  refetchOnWindowFocus = true,
}: CacheRequest<Result>) {
  const isAwaited = suspense && enabled
  // Both are the same hook underneath.
  const useRead = (isAwaited ? useSuspenseQuery : useQuery) as typeof useQuery
  const query = useRead(
    {
      queryKey: key,
      queryFn: async () => (await (whenFailed ? readOrValue(key, read, whenFailed) : read())) ?? null,
      ...(whenFailed && { retry: false }),
      ...(isAwaited && { staleTime: freshUntilDrawn }),
      enabled,
      refetchOnMount,
      refetchOnWindowFocus,
      retryDelay: (earlierRetries) => 1000 * earlierRetries,
    },
    cache,
  )
  if (isAwaited) throwLastingFailure(query)
  const { refetch, isFetched, isFetching, isLoading, isRefetching } = query
  const failure = whenFailed && failureOfRead(key)
  return {
    data: query.data as Result | undefined,
    failure,
    /** Why an answer from before is still held: reading it again has failed. */
    rereadFailure: query.error,
    refetch,
    isFetched,
    isFetching,
    isLoading,
    isRefetching,
  }
}

const documentQuery = (request: ApiCacheRequest) => ({
  queryKey: getCacheKey(request),
  queryFn: () => readDocument(getRequestPath(request), request.options),
  retry: retryOnce,
  staleTime: freshUntilDrawn,
})

/** A read that holds the screen up. A failure goes to the nearest error boundary. */
export function useSuspenseApiCache<Data = AnyData>(request: ApiCacheRequest) {
  const query = useSuspenseQuery(documentQuery(request), cache)
  throwLastingFailure(query)
  const { resolve: refetch, isPending: isRefetching } = usePromise(query.refetch)
  return { ...(query.data as Document<Data>), refetch, isRefetching }
}

/**
 * The lists behind any number of requests, in their order. They don't hold the screen up: each is `undefined` until it
 * is there. A failure goes to the nearest error boundary.
 */
export function useApiLists<Item>(requests: ApiCacheRequest[], { gcTime }: { gcTime?: number } = {}) {
  const throwOnError = (_: unknown, { state }: { state: { data: unknown } }) => state.data === undefined
  const queries = useQueries(
    {
      queries: requests.map((request) => ({
        ...documentQuery(request),
        throwOnError,
        ...(gcTime !== undefined && { gcTime }),
      })),
    },
    cache,
  )
  queries.forEach(throwLastingFailure)
  return queries.map(({ data: document }): Item[] | undefined => document && (document.data ?? []))
}

type Page = Document<AnyData[]>

type PagedReadSettings = Omit<
  UseSuspenseInfiniteQueryOptions<Page, Error, { pages: Page[]; pageParams: string[] }, QueryKey, string>,
  'queryKey' | 'queryFn' | 'initialPageParam' | 'getNextPageParam' | 'select'
> & {
  /** Only a failed first page goes to the boundary: for a screen that looks into a refused reload itself. */
  keepsRowsWhenRefused?: boolean
}

function mergePages(pages: Page[]) {
  return {
    pages,
    records: pages.flatMap(({ data }) => data ?? []),
    included: pages.flatMap(({ included }) => included ?? []),
    meta: pages.at(-1)?.meta ?? {},
  }
}

/** A list that grows page by page. The first page holds the screen up; a failure goes to the nearest error boundary. */
export function useSuspenseApiPaginator<Item = AnyData>(
  request: ApiCacheRequest,
  { keepsRowsWhenRefused, ...settings }: PagedReadSettings = {},
) {
  const query: UseSuspenseInfiniteQueryResult<{ pages: Page[] }, Error> = useSuspenseInfiniteQuery(
    {
      retry: retryOnce,
      staleTime: freshUntilDrawn,
      ...settings,
      queryKey: getCacheKey(request) as QueryKey,
      queryFn: ({ pageParam }): Promise<Page> => readDocument(pageParam, request.options),
      initialPageParam: Uri.api(getRequestPath(request)),
      getNextPageParam: ({ links }) => links?.['next'],
    },
    cache,
  )
  if (!keepsRowsWhenRefused) throwLastingFailure(query)
  const { resolve: refetch, isPending: isRefetching } = usePromise(query.refetch)
  const { fetchNextPage, hasNextPage: hasMore, isFetched, isFetching, isFetchingNextPage } = query
  const { pages } = query.data
  const merged = useMemo(() => mergePages(pages), [pages])
  return {
    ...merged,
    records: merged.records as Item[],
    hasMore,
    fetchNextPage,
    isFetched,
    isFetching,
    isFetchingNextPage,
    isRefetching,
    refetch,
  }
}

/** Marks all entries as outdated whose key begins so. Those on the screen are read again. */
export function useCacheInvalidate({ key }: { key: QueryKey }) {
  const text = JSON.stringify(key)
  const work = useCallback(() => cache.invalidateQueries({ queryKey: JSON.parse(text) }), [text])
  const { resolve: invalidate, isPending: isInvalidating } = usePromise(work)
  return { invalidate, isInvalidating }
}

/** Forgets all entries whose key begins so. Those on the screen are read again. */
export function useCacheClear({ key }: { key: QueryKey }) {
  const text = JSON.stringify(key)
  return useCallback(() => cache.resetQueries({ queryKey: JSON.parse(text) }), [text])
}
