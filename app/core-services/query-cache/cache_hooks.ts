// The same as `useRead`, `useReadBehind`, `readAgain` and `forget`, by the names of the first hooks. Nothing calls them now.
import type { QueryKey } from '@tanstack/react-query'
import { useCallback } from 'react'
import { usePromise } from '../app-state/use_promise'
import { forget, readAgain } from './held_answers'
import { type ApiCacheRequest, type ComputedRead, useRead, useReadBehind } from './reads'

export { usePages as useSuspenseApiPaginator, useRead as useSuspenseApiCache } from './reads'

export function useCacheInvalidate({ key }: { key: QueryKey }) {
  const text = JSON.stringify(key)
  const work = useCallback(() => readAgain(JSON.parse(text)), [text])
  const { resolve: invalidate, isPending: isInvalidating } = usePromise(work)
  return { invalidate, isInvalidating }
}

export function useCacheClear({ key }: { key: QueryKey }) {
  const text = JSON.stringify(key)
  return useCallback(() => forget(JSON.parse(text)), [text])
}

export const useApiRefetch = (path: string) => useCacheInvalidate({ key: [path] }).invalidate
export const useApiClear = (path: string) => useCacheClear({ key: [path] })

type ReadSettings = Omit<NonNullable<Parameters<typeof useReadBehind>[1]>, 'failed'>

export const useApiCache = ({ path, params, options, ...settings }: ApiCacheRequest & ReadSettings) =>
  useReadBehind({ path, params, options }, settings)

type CacheRequest<Data> = ComputedRead<Data> & ReadSettings & { suspense?: boolean }

export const useCache = <Data>({ key, function: read, suspense, ...settings }: CacheRequest<Data>) =>
  (suspense ? useRead<Data> : useReadBehind<Data>)({ key, function: read }, settings)
