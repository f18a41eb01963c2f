import type { QueryKey } from '@tanstack/react-query'
import { readAgain } from '@/core-services/query-cache/held_answers'
import type { Resource } from '@/core-services/requests/json_api'

/** This also calls off a read under way, whose answer may be older than a change. */
export const rereadNow = (key: QueryKey): Promise<void> => readAgain(key, { exact: true, refetchType: 'all' })

export const withAttributes = <Record extends Resource>(record: Record, attributes: object): Record => ({
  ...record,
  attributes: { ...record.attributes, ...attributes },
})
