// What the list of people and the grid of households have in common.
import { useTheme } from 'brindo'
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native'
import type { ApiCacheRequest } from '@/core-services/query-cache/cache_hooks'
import { PullToRefresh } from '@/platform/gestures/pull_to_refresh'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { useListing } from '../directory_queries'

export interface ListingViewProps {
  listing: ApiCacheRequest
  isRefreshing: boolean
  onRefresh: () => void
}

export type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>

/** In heights of the list: how far before its end the next page is asked for. */
const readAhead = 4

const NoResults = () => <BlankState iconName="directory" message="No results found." />

export function useListingView({ listing, isRefreshing, onRefresh }: ListingViewProps) {
  const { text3 } = useTheme()
  const { pages, records, hasMore, isFetching, fetchNextPage } = useListing(listing)

  function loadMore() {
    if (hasMore && !isFetching) fetchNextPage({ cancelRefetch: false })
  }

  // The list tells of its end only once: not again after a page that has failed, or had to wait for a reload.
  function onScroll({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }: ScrollEvent) {
    const rest = contentSize.height - contentOffset.y - layoutMeasurement.height
    if (rest < readAhead * layoutMeasurement.height) loadMore()
  }

  const listProps = {
    onScroll,
    onEndReached: loadMore,
    onEndReachedThreshold: readAhead,
    refreshControl: <PullToRefresh refreshing={isRefreshing} onRefresh={onRefresh} tintColor={text3} />,
    ListEmptyComponent: NoResults,
    keyboardDismissMode: 'on-drag',
    keyboardShouldPersistTaps: 'handled',
    // Else somebody new at the very top would be added out of sight.
    maintainVisibleContentPosition: { disabled: true },
  } as const
  return { pages, records, listProps }
}
