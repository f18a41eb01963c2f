import { useSuspenseInfiniteQuery, useSuspenseQuery } from '@tanstack/react-query'
import { type AnyAttributes, type Document, type Resource, withoutRepeats } from '../requests/json_api'
import { isPassingFailure } from '../requests/passing_failure'
import { pathPart } from '../requests/record_address'
import type { RequestOptions } from '../requests/send'
import { Uri } from '../requests/uri'
import { Request } from '../signed-requests/request'
import { useCacheClear, useCacheInvalidate } from './cache_hooks'
import { answerFor, answersWithFailures, retryOnce } from './failed_reads'
import { readNextPage } from './next_page'
import { useQuestion } from './opening'
import { cache } from './query_client'

// biome-ignore lint/suspicious/noExplicitAny: the path decides what is answered; who knows it names the type
type AnyData = any

/** A document, or the failure that came in its place: only a document has `data`. */
export type ApiAnswer<Data = AnyData> = Partial<Document<Data>> & { response?: Response; status?: number }

interface ReadSettings {
  refetchOnMount?: boolean | 'always'
  refetchOnWindowFocus?: boolean | 'always'
  staleTime?: number
  gcTime?: number
  refetchInterval?: (query: { state: { status: string; data: unknown } }) => number | false
}

/** For a page that must not stay outdated: it asks again and again after a read that has failed. */
export const repeatedUntilRead: ReadSettings = {
  // The first read hands its failure over as an answer.
  refetchInterval: ({ state }) => (state.status === 'error' || isPassingFailure(state.data) ? 5000 : false),
}

/** Always the same one, so that effects which depend on it rest. */
const nothing = {}

/** A read that holds the screen up. */
export function useApiRead<Data = AnyData>(
  path: string,
  options: RequestOptions = {},
  settings: ReadSettings = {},
): ApiAnswer<Data> {
  const queryKey = [path, options]
  const staleTime = useQuestion(queryKey)
  const { data: answer } = useSuspenseQuery(
    {
      queryKey,
      queryFn: () =>
        Request.get(path, options).catch((failure) => answerFor(failure, cache.getQueryData(queryKey), () => failure)),
      retry: retryOnce,
      meta: answersWithFailures,
      staleTime,
      ...settings,
    },
    cache,
  )
  return answer || nothing
}

/** `useApiRead` with the status of the answer, which is unknown when there was none. */
export function useApiRequest<Data = AnyData>(
  ...request: Parameters<typeof useApiRead>
): [status: number | undefined, answer: ApiAnswer<Data>] {
  const answer = useApiRead<Data>(...request)
  return [answer.data ? 200 : answer.response?.status, answer]
}

type Page = Partial<Document<AnyData[]>>

/** A list that grows page by page. The first page holds the screen up; a page that fails is the last one. */
export function useApiPaginator(path: string, options: RequestOptions = {}) {
  const firstPage = Uri.api(pathPart(path))
  const queryKey = [firstPage, options]
  const staleTime = useQuestion(queryKey)

  async function readPage(address: string): Promise<Page> {
    try {
      return (await Request.get(Uri.api(pathPart(address)), options)) || {}
    } catch (failure) {
      const list = cache.getQueryData<{ pages: Page[]; pageParams: string[] }>(queryKey)
      const shown = list?.pages[list.pageParams.indexOf(address)]
      return answerFor(failure, shown, () => failure as Page)
    }
  }

  const { data, hasNextPage, isFetching, isFetchingNextPage, fetchNextPage, refetch } = useSuspenseInfiniteQuery(
    {
      queryKey,
      queryFn: ({ pageParam }) => readPage(pageParam),
      initialPageParam: firstPage,
      getNextPageParam: (page: Page) => page.links?.['next'],
      retry: retryOnce,
      meta: answersWithFailures,
      staleTime,
    },
    cache,
  )
  const [firstAnswer] = data.pages
  const firstPageFailed = !firstAnswer?.data
  return {
    allResponses: data.pages,
    /** Then the list is unknown, not empty, and `failure` tells why. */
    firstPageFailed,
    failure: (firstPageFailed ? firstAnswer : undefined) as unknown,
    hasMore: hasNextPage,
    loadingMore: isFetchingNextPage,
    fetchNextPage: () => readNextPage({ hasMore: hasNextPage, isFetching, isFetchingNextPage, fetchNextPage }),
    refetch,
  }
}

interface MergedPages<Item = Resource> {
  data: Item[]
  included: Resource[]
  links: Record<string, string>[]
  meta: AnyAttributes[]
}

/** Each record once: one that was added between two pages moves the others on. */
export function mergePaginatorResponses<Item = Resource>(pages: Page[] = []): MergedPages<Item> {
  const present = <Value>(value: Value | undefined) => (value ? [value] : [])
  return {
    data: withoutRepeats(pages.flatMap(({ data }) => data ?? [])),
    included: pages.flatMap(({ included }) => included ?? []),
    links: pages.flatMap(({ links }) => present(links)),
    meta: pages.flatMap(({ meta }) => present(meta)),
  }
}

/** Reads again what lies under a path. */
export const useApiRefetch = (path: string) => useCacheInvalidate({ key: [path] }).invalidate

/** Forgets what lies under a path. */
export const useApiClear = (path: string) => useCacheClear({ key: [path] })
