import { InfiniteQueryObserver, QueryClient } from '@tanstack/react-query'
import { readNextPage } from './next_page'

test('the end of a list that is being reloaded brings the new first page and the next one', async () => {
  let age = 'old'
  const list = new InfiniteQueryObserver(new QueryClient(), {
    queryKey: ['gifts'],
    queryFn: async ({ pageParam }) => `${age} ${pageParam}`,
    initialPageParam: 1,
    getNextPageParam: (_page, _pages, last) => last + 1,
    gcTime: Number.POSITIVE_INFINITY,
  })
  await list.refetch()
  age = 'new'
  list.refetch()
  const { fetchNextPage, refetch } = list
  await readNextPage({ hasMore: true, isFetching: true, isFetchingNextPage: false, fetchNextPage, refetch })
  expect(list.getCurrentResult().data?.pages).toEqual(['new 1', 'new 2'])
})
