interface Pages {
  pages: unknown[]
}

interface PagedRead {
  hasMore: boolean
  isFetching: boolean
  isFetchingNextPage: boolean
  fetchNextPage: (options: { cancelRefetch: boolean }) => Promise<{ data?: Pages | undefined }>
  refetch: () => Promise<unknown>
}

const countIn = (page: unknown) => (page as { meta?: { total_count?: number } } | undefined)?.meta?.total_count

/** For the end of a list. It lets a running reload finish, which the library would drop, keeping the outdated rows. */
export async function readNextPage({
  hasMore,
  isFetching,
  isFetchingNextPage,
  fetchNextPage,
  refetch,
}: PagedRead): Promise<void> {
  if (!hasMore || isFetchingNextPage) return
  const joinOrRead = () => fetchNextPage({ cancelRefetch: false })
  if (isFetching) await joinOrRead()
  const { data } = await joinOrRead()
  // A record that has gone since the pages before were read has drawn another one from this page onto them.
  const [next, before = next] = data?.pages.slice(-2).reverse().map(countIn) ?? []
  if (before !== next) await refetch()
}
