import type { InvalidateQueryFilters } from '@tanstack/react-query'
import { chatQueryClient } from './query_client'

/** A first read that is awaited may have been answered before now, and can't be begun anew: it is followed by another. */
export async function readAnew(filters: InvalidateQueryFilters): Promise<void> {
  const queries = chatQueryClient.getQueryCache().findAll({ queryKey: filters.queryKey ?? [] })
  await Promise.allSettled(queries.map(({ state, promise }) => state.data === undefined && promise))
  await chatQueryClient.invalidateQueries(filters)
}
