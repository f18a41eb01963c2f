import { type QueryKey, useQuery, useSuspenseQuery } from '@tanstack/react-query'
import { useCallback } from 'react'
import { usePromise } from '../app-state/use_promise'
import { isPassingFailure } from '../requests/passing_failure'
import { FailedRead, holdsAnswer } from './failed_reads'
import { useQuestion } from './opening'
import { cache } from './query_client'

/** What a screen shows outlives a read that can't be repeated at the moment; any other failure ends it. */
function throwLastingFailure({ error, isFetching }: { error: unknown; isFetching: boolean }): void {
  if (error && !isFetching && !isPassingFailure(error)) throw error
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
  const staleTime = useQuestion(key)
  async function readOrStandIn(): Promise<Result | null> {
    try {
      return (await read()) ?? null
    } catch (failure) {
      if (!whenFailed || (holdsAnswer(key) && isPassingFailure(failure))) throw failure
      return new FailedRead(failure, whenFailed(failure)) as Result
    }
  }
  // Both are the same hook underneath.
  const useRead = (isAwaited ? useSuspenseQuery : useQuery) as typeof useQuery
  const query = useRead(
    {
      queryKey: key,
      queryFn: readOrStandIn,
      ...(whenFailed && { retry: false }),
      ...(isAwaited && { staleTime }),
      enabled,
      refetchOnMount,
      refetchOnWindowFocus,
      retryDelay: (earlierRetries) => 1000 * earlierRetries,
    },
    cache,
  )
  if (isAwaited) throwLastingFailure(query)
  const { data: held, refetch, isFetched, isFetching, isLoading, isRefetching } = query
  const hasFailed = held instanceof FailedRead
  return {
    data: (hasFailed ? held.value : held) as Result | undefined,
    failure: hasFailed ? held.failure : undefined,
    /** Why an answer from before is still held: reading it again has failed. */
    rereadFailure: query.error,
    refetch,
    isFetched,
    isFetching,
    isLoading,
    isRefetching,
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
