// How screens read: `useRead` one answer, `usePages` a list, and `useReadBehind` what they don't wait for.
import {
  focusManager,
  type QueryKey,
  type UseSuspenseInfiniteQueryResult,
  type UseSuspenseQueryResult,
  useQueries,
  useQuery,
} from '@tanstack/react-query'
import { useSuspenseInfiniteQuery, useSuspenseQuery } from 'chat/awaited-queries'
import { useMemo } from 'react'
import { usePromise } from '../app-state/use_promise'
import {
  type AnyAttributes,
  type CachedRequest,
  type Document,
  getCacheKey,
  getRequestPath,
  type Resource,
  withoutRepeats,
  withRelationships,
} from '../requests/json_api'
import { isRefusal } from '../requests/passing_failure'
import { UnreadableAnswerError } from '../requests/read_answer'
import { pathPart } from '../requests/record_address'
import type { RequestOptions } from '../requests/send'
import { Uri } from '../requests/uri'
import { Request } from '../signed-requests/request'
import { answerOrFailure, FailedRead, retryOnce } from './failed_reads'
import { isOutdatedAtReturn, openAtTop, readFromTop } from './long_lists'
import { readNextPage } from './next_page'
import { useDropOfOldFailures, useRefetchOnMount } from './opening'
import { cache } from './query_client'

// biome-ignore lint/suspicious/noExplicitAny: the path decides what is answered; who knows it names the type
type AnyData = any

interface FailureListener {
  /** Told once of each failure, and of none while an answer is held. */
  onFailure?: (failure: unknown) => void
}

/** The path with its parameters is the key. A `rootKey` before it binds reads that go out of date together. */
export interface ApiCacheRequest extends CachedRequest, FailureListener {
  options?: RequestOptions | undefined
}

/** An answer that isn't one document of the service. */
export interface ComputedRead<Data> extends FailureListener {
  key: QueryKey
  function: () => Promise<Data>
}

export type Source<Data> = string | ApiCacheRequest | ComputedRead<Data>

interface ReadSettings {
  refetchOnMount?: boolean | 'always'
  refetchOnWindowFocus?: boolean | 'always'
  staleTime?: number
  gcTime?: number
  refetchInterval?: (query: { state: { error: unknown; data: unknown } }) => number | false
}

/**
 * For what may have changed by the next opening: it is forgotten with its screen. Not for one of several answers for
 * which a screen waits: until the last one is there, nobody holds the first.
 */
export const readAtEachOpening: ReadSettings = { gcTime: 0 }

/** Without one that fits, a failure goes to the frame: `Loaded`, or the screen's own. */
export interface StandIns<Data> {
  /** For what the service refuses, or doesn't have. */
  refused?: Data | undefined
  /** For every failure that `refused` isn't for: the screen can do without. */
  failed?: Data | undefined
}

export function standInFor<Data>(failure: unknown, { refused, failed }: StandIns<Data>): Data {
  if (refused !== undefined && isRefusal(failure)) return refused
  if (failed !== undefined) return failed
  throw failure
}

interface Answer<Data> {
  data: Data
  included: Resource[]
  links: Record<string, string>
  meta: AnyAttributes
}

interface ReadResult<Data> extends Answer<Data> {
  failure: unknown
  /** Why an answer from before is still held. */
  rereadFailure: unknown
  refetch: () => Promise<unknown>
  /** It is read, whoever has asked for that. */
  isFetching: boolean
  /** It is read because of `refetch`. */
  isRefetching: boolean
}

const bare: Omit<Answer<unknown>, 'data'> = { included: [], links: {}, meta: {} }

export async function readDocument(path: string, options?: RequestOptions): Promise<Document<AnyData>> {
  const answer = withRelationships(await Request.get(path, options))
  if (answer?.data === undefined) throw new UnreadableAnswerError()
  return answer
}

const requestOf = (source: string | ApiCacheRequest) => (typeof source === 'string' ? { path: source } : source)

function queryOf(source: Source<unknown>) {
  if (typeof source === 'object' && 'function' in source) {
    const { key: queryKey, function: read, onFailure } = source
    // The cache holds nothing that is undefined.
    const readAnswer = async (): Promise<Partial<Answer<AnyData>>> => ({ data: (await read()) ?? null })
    return { queryKey, queryFn: () => answerOrFailure(queryKey, readAnswer, { onFailure }), retry: retryOnce }
  }
  const request = requestOf(source)
  const queryKey: QueryKey = getCacheKey(request)
  const readAnswer = (): Promise<Partial<Answer<AnyData>>> => readDocument(getRequestPath(request), request.options)
  return { queryKey, queryFn: () => answerOrFailure(queryKey, readAnswer, request), retry: retryOnce }
}

/** For who isn't a screen: the screens that want the same share its answer, and it theirs. */
export const readBesideScreens = (source: Source<unknown>): Promise<Partial<Answer<AnyData>> | FailedRead> =>
  cache.fetchQuery({
    ...queryOf(source),
    // Behind, the library would wait for the return before it tries again.
    retry: (failures, error) => focusManager.isFocused() && retryOnce(failures, error),
  })

/** There at once, so that nobody waits for what isn't wanted. */
const nothing = { queryKey: ['nothing'], queryFn: () => ({}), initialData: {}, staleTime: Infinity }

/** One answer, for which the screen waits. `source` is `undefined` while the answer isn't wanted. */
export function useRead<Data = AnyData>(
  source: Source<Data>,
  settings?: ReadSettings & StandIns<NoInfer<Data>>,
): ReadResult<Data>
export function useRead<Data = AnyData>(
  source: Source<Data> | undefined,
  settings?: ReadSettings & StandIns<NoInfer<Data>>,
): ReadResult<Data | undefined>
export function useRead<Data>(
  source: Source<Data> | undefined,
  { refused, failed, ...settings }: ReadSettings & StandIns<NoInfer<Data>> = {},
): ReadResult<Data | undefined> {
  const query = source ? queryOf(source) : nothing
  const refetchOnMount = useRefetchOnMount(query.queryKey, true)
  const read: UseSuspenseQueryResult<Partial<Answer<Data>> | FailedRead> = useSuspenseQuery(
    { refetchOnMount, ...settings, ...query },
    cache,
  )
  const { data: held, error: rereadFailure, isFetching } = read
  const { resolve: refetch, isPending: isRefetching } = usePromise(read.refetch)
  const failure = held instanceof FailedRead ? held.failure : undefined
  const answer = held instanceof FailedRead ? { data: standInFor(held.failure, { refused, failed }) } : held
  return { ...bare, data: undefined, ...answer, failure, rereadFailure, refetch, isFetching, isRefetching }
}

/** One answer, without which the screen has something to show. */
export function useReadBehind<Data = AnyData>(
  source: Source<Data>,
  { failed, ...settings }: ReadSettings & Pick<StandIns<Data>, 'failed'> & { enabled?: boolean } = {},
) {
  const query = queryOf(source)
  const refetchOnMount = useRefetchOnMount(query.queryKey)
  const read = useQuery({ refetchOnMount, ...settings, ...query }, cache)
  const { data: held, dataUpdatedAt: readAt, refetch, isFetched, isFetching, isLoading } = read
  const hasFailed = held instanceof FailedRead
  const answer: Partial<Answer<Data>> = hasFailed ? {} : (held ?? {})
  return {
    ...bare,
    ...answer,
    data: hasFailed && !isFetching ? failed : answer.data,
    /** Nothing while it is read again. */
    failure: hasFailed && !isFetching ? held.failure : undefined,
    /** There is nothing yet. */
    isLoading: isLoading || (hasFailed && isFetching),
    isFetched,
    /** When the answer came. */
    readAt,
    refetch,
  }
}

/**
 * The same for any number of reads, in their order: each is `undefined` until it is there, and a failure for which
 * nothing stands in is thrown.
 */
export function useReadsBehind<Data = AnyData>(
  sources: Source<Data>[],
  { refused, ...settings }: ReadSettings & Pick<StandIns<Data>, 'refused'> = {},
): (Data | undefined)[] {
  const queries = sources.map(queryOf)
  useDropOfOldFailures(queries.map(({ queryKey }) => queryKey))
  const reads = useQueries({ queries: queries.map((query) => ({ ...settings, ...query })) }, cache)
  return reads.map(({ data: held, isFetching }) => {
    if (!(held instanceof FailedRead)) return held?.data
    return isFetching ? undefined : standInFor(held.failure, { refused })
  })
}

type Page = Document<AnyData[]>

interface PagedSettings extends Omit<ReadSettings, 'refetchInterval'> {
  /** Reads to the end at once: for a choice, where nothing may be missing. */
  isWhole?: boolean
  /** A reload that is refused changes nothing: for a screen that then asks why. */
  keepsRowsWhenRefused?: boolean
}

async function readPage(address: string, { options }: ApiCacheRequest, isWhole: boolean): Promise<Page> {
  const page = isWhole
    ? withRelationships(await Request.getAll(address, undefined, options))
    : await readDocument(address, options)
  if (!Array.isArray(page?.data)) throw new UnreadableAnswerError()
  return isWhole ? { ...page, links: {} } : page
}

const mergePages = (pages: Page[]) => ({
  /** Each stays the same one while others follow it. */
  pages,
  records: withoutRepeats(pages.flatMap(({ data }) => data)),
  included: pages.flatMap(({ included }) => included ?? []),
  meta: pages.at(-1)?.meta ?? {},
})

/** A list, whose first page the screen waits for. `growing` of `ui-foundation/lists` reads on as it is scrolled. */
export function usePages<Item = AnyData>(
  source: string | ApiCacheRequest,
  {
    isWhole = false,
    keepsRowsWhenRefused = false,
    refused,
    failed,
    ...settings
  }: PagedSettings & StandIns<never[]> = {},
) {
  const request = requestOf(source)
  const queryKey: QueryKey = [...getCacheKey(request), ...(isWhole ? ['whole'] : [])]
  const firstPage = getRequestPath(request)
  const refetchOnMount = useRefetchOnMount(queryKey, true)
  openAtTop(queryKey)
  const query: UseSuspenseInfiniteQueryResult<{ pages: (Page | FailedRead)[] }, Error> = useSuspenseInfiniteQuery(
    {
      refetchOnMount,
      refetchOnWindowFocus: isOutdatedAtReturn,
      ...settings,
      retry: retryOnce,
      queryKey,
      queryFn: ({ pageParam }) => {
        // The service's links may name another host than that of the current environment.
        const read = () => readPage(Uri.api(pathPart(pageParam)), request, isWhole)
        if (pageParam !== firstPage) return read()
        return answerOrFailure(queryKey, read, { keepsAnswer: keepsRowsWhenRefused, onFailure: request.onFailure })
      },
      initialPageParam: firstPage,
      getNextPageParam: (page: Page | FailedRead) => (page instanceof FailedRead ? undefined : page.links?.['next']),
    },
    cache,
  )
  const { pages } = query.data
  const merged = useMemo(() => mergePages(pages.filter((page) => 'data' in page)), [pages])
  const failure = pages[0] instanceof FailedRead ? pages[0].failure : undefined
  if (failure) standInFor(failure, { refused, failed })
  const { resolve: pull, isPending: isPulled } = usePromise(() => readFromTop(queryKey))
  const { hasNextPage: hasMore, isFetching, isFetchingNextPage, isFetchNextPageError, fetchNextPage, refetch } = query
  return {
    ...merged,
    records: merged.records as Item[],
    failure,
    hasMore,
    isFetching,
    isLoadingMore: isFetchingNextPage,
    /** A later page has failed. */
    isCutShort: isFetchNextPageError && !isFetchingNextPage,
    loadMore: () => readNextPage({ hasMore, isFetching, isFetchingNextPage, fetchNextPage, refetch }),
    /** All loaded pages: the person stays where they are. */
    refetch,
    /** The first page alone, for who has pulled the list down. */
    pull,
    isPulled,
    /** Why rows from before are still held. */
    rereadFailure: query.error,
  }
}
