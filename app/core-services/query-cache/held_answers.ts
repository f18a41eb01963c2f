// What the cache holds of a read, for those who know more than its last answer.
import type { QueryFilters, QueryKey } from '@tanstack/react-query'
import { type Document, getCacheKey, type Resource } from '../requests/json_api'
import { cache } from './query_client'

/** Under this key lies what has been read from a path. */
export const readKey = (path: string): QueryKey => getCacheKey({ path })

/** Nothing before it was read, and where that has failed. */
export const heldData = <Data>(key: QueryKey): Data | undefined =>
  cache.getQueryData<Partial<Document<Data>>>(key)?.data

export const holdData = <Data>(key: QueryKey, data: Data): unknown => cache.setQueryData(key, { data })

/** For what the service has accepted: it shows at once, and also when it can't be read again. */
export function changeHeldData<Data>(key: QueryKey, change: (data: Data) => Data): void {
  cache.setQueryData<Partial<Document<Data>>>(key, (held) => (held?.data ? { ...held, data: change(held.data) } : held))
}

/** The records of all answers that are meant, page by page. */
export function heldRecords<Record extends Resource>(meant: QueryFilters): Record[] {
  type Answer = Partial<Document<Record[]>>
  const answers = cache.getQueriesData<Answer & { pages?: Answer[] }>(meant)
  return answers.flatMap(([, held]) => held?.pages ?? held ?? []).flatMap(({ data }) => data ?? [])
}
