import { useCacheClear, useCacheInvalidate } from './cache_hooks'

/** Reads again what lies under a path. */
export const useApiRefetch = (path: string) => useCacheInvalidate({ key: [path] }).invalidate

/** Forgets what lies under a path. */
export const useApiClear = (path: string) => useCacheClear({ key: [path] })
