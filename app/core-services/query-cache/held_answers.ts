// What the cache holds of a read, for those who know more than its last answer.
import type { InvalidateQueryFilters, QueryFilters, QueryKey } from '@tanstack/react-query'
import { type Document, getCacheKey, type Resource } from '../requests/json_api'
import { cache } from './query_client'

/** Marks all that was read under keys which begin so as outdated. What is on the screen is read again behind it. */
export const readAgain = (key: QueryKey, meant: Omit<InvalidateQueryFilters, 'queryKey'> = {}): Promise<void> =>
  cache.invalidateQueries({ ...meant, queryKey: key })

/** The same, unless it is being read already. */
export const readUnlessUnderWay = (key: QueryKey): Promise<void> =>
  cache.invalidateQueries({ queryKey: key }, { cancelRefetch: false })

/** For lists that don't ask again by themselves when they open: those that aren't shown are forgotten. */
export function readShownAgain(key: QueryKey): Promise<void> {
  cache.removeQueries({ queryKey: key, type: 'inactive' })
  return readAgain(key)
}

/** Forgets it. What is on the screen shows as loading until it is there again. */
export const forget = (key: QueryKey): Promise<void> => cache.resetQueries({ queryKey: key })

/** Under this key lies what has been read from a path. */
export const readKey = (path: string): QueryKey => getCacheKey({ path })

/** Nothing before it was read, and where that has failed. */
export const heldData = <Data>(key: QueryKey): Data | undefined =>
  cache.getQueryData<Partial<Document<Data>>>(key)?.data

/** Nothing either once it is outdated, and while it is read again: for who tells by it what is new. */
export function currentData<Data>(key: QueryKey): Data | undefined {
  const { isInvalidated, fetchStatus } = cache.getQueryState(key) ?? {}
  return isInvalidated || fetchStatus === 'fetching' ? undefined : heldData<Data>(key)
}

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
