// What the list of people and the grid of households have in common.
import { useTheme } from 'brindo'
import type { ApiCacheRequest } from '@/core-services/query-cache/reads'
import { PullToRefresh } from '@/platform/gestures/pull_to_refresh'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { growing } from '@/ui-foundation/lists/growing'
import { useListing } from '../directory_queries'

export interface ListingViewProps {
  listing: ApiCacheRequest
  isRefreshing: boolean
  onRefresh: () => void
}

const NoResults = () => <BlankState iconName="directory" message="No results found." />

export function useListingView({ listing, isRefreshing, onRefresh }: ListingViewProps) {
  const { text3 } = useTheme()
  const found = useListing(listing)
  const listProps = {
    ...growing(found),
    refreshControl: <PullToRefresh refreshing={isRefreshing} onRefresh={onRefresh} tintColor={text3} />,
    ListEmptyComponent: NoResults,
    keyboardDismissMode: 'on-drag',
    keyboardShouldPersistTaps: 'handled',
    // Else somebody new at the very top would be added out of sight.
    maintainVisibleContentPosition: { disabled: true },
  } as const
  return { found, listProps }
}
