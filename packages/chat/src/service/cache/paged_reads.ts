import { useInfiniteQuery, usePrefetchInfiniteQuery } from '@tanstack/react-query'
import { useMemo } from 'react'
import { Log } from '../../host/adapters'
import type { ApiCollection } from '../requests/documents'
import { getRequestQueryKey, type RequestArgs } from '../requests/request_args'
import { throwResponseError } from '../requests/response_error'
import { useSuspenseInfiniteQuery } from './awaited_queries'
import type { Identified, PagesData } from './pages_data'
import { newestApiClient } from './published_client'

type PageParam = { where?: { id_lt: string }; offset?: number }

export interface PagedOptions {
  staleTime?: number
  gcTime?: number
  refetchOnMount?: boolean | 'always'
  refetchOnWindowFocus?: boolean | 'always'
  structuralSharing?: (before: unknown, after: unknown) => unknown
}

export function getNextPageParam({ meta: { next } }: ApiCollection<unknown>): PageParam | undefined {
  if (next?.idLt) return { where: { id_lt: next.idLt } }
  return next?.offset ? { offset: Number(next.offset) } : undefined
}

export async function fetchPage<Item>({ url, data, app = 'chat' }: RequestArgs, { where, offset }: PageParam) {
  return newestApiClient()[app].get<Item[]>({
    url,
    data: { ...data, where: { ...data?.where, ...where }, offset: offset ?? data?.['offset'] },
  })
}

const paging = (args: RequestArgs) => ({
  queryKey: getRequestQueryKey(args),
  initialPageParam: {} as PageParam,
  getNextPageParam,
})

const awaitedPaging = <Item>(args: RequestArgs) => ({
  ...paging(args),
  queryFn: ({ pageParam }: { pageParam: PageParam }) => {
    Log.info('useSuspenseGet', { pageParam })
    return fetchPage<Item>(args, pageParam).catch(throwResponseError)
  },
})

/** For a list that comes up only after something else. */
export const useFirstPageAhead = (args: RequestArgs): void => usePrefetchInfiniteQuery(awaitedPaging(args))

/** Each once: a record that is added between two reads pushes another one onto the next page too. */
export function recordsOf<Item extends Identified>(data: PagesData<Item> | undefined): Item[] {
  const records = new Map<Item['id'], Item>()
  for (const record of data?.pages.flatMap((page) => page.data) ?? []) {
    if (!records.has(record.id)) records.set(record.id, record)
  }
  return [...records.values()]
}

/** The component waits for the first page, and fails with it. `data` holds the records of all loaded pages. */
export function useSuspensePaginator<Item extends Identified>(args: RequestArgs, options?: PagedOptions) {
  const query = useSuspenseInfiniteQuery({ ...awaitedPaging<Item>(args), ...options })
  const data = useMemo(() => recordsOf<Item>(query.data), [query.data])
  return { ...query, data, totalCount: query.data.pages[0]?.meta.totalCount || data.length }
}

export function useChatApiPaginator<Item extends Identified>(
  { enabled = true, ...args }: RequestArgs & { enabled?: boolean | undefined },
  options?: PagedOptions,
) {
  const query = useInfiniteQuery({
    ...paging(args),
    queryFn: ({ pageParam }: { pageParam: PageParam }) => fetchPage<Item>(args, pageParam),
    enabled,
    ...options,
  })
  const data = useMemo(() => recordsOf<Item>(query.data), [query.data])
  return { ...query, data, hasPages: query.data !== undefined }
}

/** For a list's `onEndReached`, which may come again while the page is on its way. */
export const loadMoreOf =
  (query: { hasNextPage: boolean; fetchNextPage: (options: { cancelRefetch: boolean }) => unknown }) => (): void => {
    if (query.hasNextPage) query.fetchNextPage({ cancelRefetch: false })
  }
