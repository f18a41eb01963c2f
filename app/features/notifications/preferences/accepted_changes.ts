import type { QueryKey } from '@tanstack/react-query'
import { cache } from '@/core-services/query-cache/query_client'
import { type Document, getCacheKey, type Resource } from '@/core-services/requests/json_api'

/** Under this key `useRead` holds the answer of a path. */
export const readKey = (path: string): QueryKey => getCacheKey({ path })

/** Writes what the service has accepted into a cached read, which may fail when it is asked for again. */
export function noteAccepted<Data>(queryKey: QueryKey, change: (data: Data) => Data): void {
  cache.setQueryData<Document<Data>>(queryKey, (read) => (read?.data ? { ...read, data: change(read.data) } : read))
}

/** This also calls off a read under way, whose answer may be older than a change. */
export const readAgain = (queryKey: QueryKey): Promise<void> =>
  cache.invalidateQueries({ queryKey, exact: true, refetchType: 'all' })

export const withAttributes = <Record extends Resource>(record: Record, attributes: object): Record => ({
  ...record,
  attributes: { ...record.attributes, ...attributes },
})
