import type { QueryKey } from '@tanstack/react-query'
import { useCallback } from 'react'
import { usePromise } from '../app-state/use_promise'
import { cache } from './query_client'
import { type ApiCacheRequest, type ComputedRead, useRead, useReadBehind } from './reads'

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

/** Reads again what lies under a path. */
export const useApiRefetch = (path: string) => useCacheInvalidate({ key: [path] }).invalidate

/** Forgets what lies under a path. */
export const useApiClear = (path: string) => useCacheClear({ key: [path] })

// The former names of the hooks that read.
export { usePages as useSuspenseApiPaginator, useRead as useSuspenseApiCache } from './reads'

type ReadSettings = Omit<NonNullable<Parameters<typeof useReadBehind>[1]>, 'failed'>

export const useApiCache = ({ path, params, options, ...settings }: ApiCacheRequest & ReadSettings) =>
  useReadBehind({ path, params, options }, settings)

type CacheRequest<Data> = ComputedRead<Data> & ReadSettings & { suspense?: boolean }

export const useCache = <Data>({ key, function: read, suspense, ...settings }: CacheRequest<Data>) =>
  (suspense ? useRead<Data> : useReadBehind<Data>)({ key, function: read }, settings)
