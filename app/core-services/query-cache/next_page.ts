interface PagedRead {
  hasMore: boolean
  isFetching: boolean
  isFetchingNextPage: boolean
  fetchNextPage: (options: { cancelRefetch: boolean }) => Promise<unknown>
}

/** For the end of a list. It lets a running reload finish, which the library would drop, keeping the outdated rows. */
export async function readNextPage({
  hasMore,
  isFetching,
  isFetchingNextPage,
  fetchNextPage,
}: PagedRead): Promise<void> {
  if (!hasMore || isFetchingNextPage) return
  const joinOrRead = () => fetchNextPage({ cancelRefetch: false })
  if (isFetching) await joinOrRead()
  await joinOrRead()
}
