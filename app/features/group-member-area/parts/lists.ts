/** For recycling lists that load by pages. */
export const pagedList = { onEndReachedThreshold: 4, maintainVisibleContentPosition: { disabled: true } }

/** Pages may overlap when a record is added between two of them. The first one stays. */
export function withoutRepeats<Item extends { type: string; id: string }>(records: readonly Item[]): Item[] {
  const seen = new Set<string>()
  return records.filter(({ type, id }) => !seen.has(`${type} ${id}`) && seen.add(`${type} ${id}`))
}

interface Pages {
  hasMore: boolean
  fetchNextPage: (options: { cancelRefetch: boolean }) => unknown
}

/** A read that is running goes on. */
export const nextPageOf =
  ({ hasMore, fetchNextPage }: Pages) =>
  () => {
    if (hasMore) fetchNextPage({ cancelRefetch: false })
  }
