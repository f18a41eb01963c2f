import { useSuspenseQuery } from '@tanstack/react-query'
import type { Document } from '../requests/json_api'
import type { RequestOptions } from '../requests/send'
import { Request } from '../signed-requests/request'
import { useCacheClear, useCacheInvalidate } from './cache_hooks'
import { answerFor, answersWithFailures, retryOnce } from './failed_reads'
import { useQuestion } from './opening'
import { cache } from './query_client'
import type { useRead } from './reads'

export { repeatedUntilRead } from './reads'

// biome-ignore lint/suspicious/noExplicitAny: the path decides what is answered; who knows it names the type
type AnyData = any

/** A document, or the failure that came in its place: only a document has `data`. */
export type ApiAnswer<Data = AnyData> = Partial<Document<Data>> & { response?: Response; status?: number }

/** Always the same one, so that effects which depend on it rest. */
const nothing = {}

/** A read that holds the screen up, and hands its failure over as the answer. New screens take `useRead`. */
export function useApiRead<Data = AnyData>(
  path: string,
  options: RequestOptions = {},
  settings: Parameters<typeof useRead>[1] = {},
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

/** Reads again what lies under a path. */
export const useApiRefetch = (path: string) => useCacheInvalidate({ key: [path] }).invalidate

/** Forgets what lies under a path. */
export const useApiClear = (path: string) => useCacheClear({ key: [path] })
