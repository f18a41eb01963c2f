import { FlashList, type FlashListProps } from '@shopify/flash-list'
import { useRef } from 'react'
import { PullToRefresh } from '@/platform/gestures/pull_to_refresh'

interface PagedFeed {
  hasMore: boolean
  isFetchingNextPage: boolean
  fetchNextPage: () => Promise<{ isError: boolean }>
}

interface EndlessListProps<Item> extends FlashListProps<Item> {
  /** Where further items come from. */
  feed: PagedFeed
  refreshing: boolean
  onRefresh: () => void
}

export const whollyVisible = { itemVisiblePercentThreshold: 100 }

/** A recycling list that asks for its next page long before its end. */
export function EndlessList<Item>({ feed, refreshing, onRefresh, ...list }: EndlessListProps<Item>) {
  const isPageMissing = useRef(false)
  const loadMore = async () => {
    if (!feed.hasMore || feed.isFetchingNextPage) return
    isPageMissing.current = false
    isPageMissing.current = (await feed.fetchNextPage()).isError
  }
  return (
    <FlashList
      {...list}
      maintainVisibleContentPosition={{ disabled: true }}
      refreshControl={<PullToRefresh refreshing={refreshing} onRefresh={onRefresh} />}
      onEndReached={loadMore}
      onEndReachedThreshold={4}
      // The list tells of its end only once: a page that didn't come is asked for again by scrolling to the very end.
      onScroll={({ nativeEvent: { contentOffset, layoutMeasurement, contentSize } }) => {
        if (isPageMissing.current && contentOffset.y + layoutMeasurement.height >= contentSize.height - 1) loadMore()
      }}
    />
  )
}
