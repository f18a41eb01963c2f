// A list that is read again is read page by page. One that somebody has scrolled through has dozens of them.
import { hashKey, type InfiniteData, type Query, type QueryKey } from '@tanstack/react-query'
import { cache } from './query_client'

type Held = Partial<InfiniteData<unknown>> | undefined

const pageCount = ({ state }: Pick<Query, 'state'>): number => (state.data as Held)?.pages?.length ?? 0

/** After a glance at another app a few pages are read again, and many only once that is worth it. */
export const isOutdatedAtReturn = (list: Pick<Query, 'state'>): boolean =>
  list.state.isInvalidated || Date.now() - list.state.dataUpdatedAt > 1000 * (pageCount(list) - 1) ** 2

/** Who opens a list begins at its top. The further pages are read when somebody comes to them. */
export function openAtTop(key: QueryKey): void {
  const list = cache.getQueryCache().get(hashKey(key))
  if (!list || list.getObserversCount() > 0 || pageCount(list) < 2) return
  const { pages, pageParams } = list.state.data as InfiniteData<unknown>
  list.setState({ data: { pages: pages.slice(0, 1), pageParams: pageParams.slice(0, 1) } })
}

/** For a pull, which begins at the top, too. Until the first page is there all others stay. */
export async function readFromTop(key: QueryKey): Promise<void> {
  const list = cache.getQueryCache().get(hashKey(key))
  if (!list) return
  const { options } = list
  const ofFirstPage = { ...options, pages: 1 }
  const reading = list.fetch(ofFirstPage, { cancelRefetch: true })
  list.setOptions(options)
  await reading.catch(() => {})
}
