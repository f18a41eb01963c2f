import type { QueryKey } from '@tanstack/react-query'
import { cache } from '@/core-services/query-cache/query_client'
import type { Resource } from '@/core-services/requests/json_api'

/** This also calls off a read under way, whose answer may be older than a change. */
export const readAgain = (queryKey: QueryKey): Promise<void> =>
  cache.invalidateQueries({ queryKey, exact: true, refetchType: 'all' })

export const withAttributes = <Record extends Resource>(record: Record, attributes: object): Record => ({
  ...record,
  attributes: { ...record.attributes, ...attributes },
})
