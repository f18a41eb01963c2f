import { useCacheClear, useCacheInvalidate } from './cache_hooks'
import { type ApiCacheRequest, useReadBehind } from './reads'

// The former names of the hooks that read.
export { usePages as useSuspenseApiPaginator, useRead as useSuspenseApiCache } from './reads'

type ReadSettings = NonNullable<Parameters<typeof useReadBehind>[1]>

export const useApiCache = ({ path, params, options, ...settings }: ApiCacheRequest & ReadSettings) =>
  useReadBehind({ path, params, options }, settings)

/** Reads again what lies under a path. */
export const useApiRefetch = (path: string) => useCacheInvalidate({ key: [path] }).invalidate

/** Forgets what lies under a path. */
export const useApiClear = (path: string) => useCacheClear({ key: [path] })
