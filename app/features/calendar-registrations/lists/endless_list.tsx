import { FlashList, type FlashListProps } from '@shopify/flash-list'
import { PullToRefresh } from '@/platform/gestures/pull_to_refresh'
import { growing } from '@/ui-foundation/lists/growing'

interface EndlessListProps<Item> extends FlashListProps<Item> {
  /** Where further items come from. */
  feed: Parameters<typeof growing>[0]
  refreshing: boolean
  onRefresh: () => void
}

export const whollyVisible = { itemVisiblePercentThreshold: 100 }

/** A recycling list that asks for its next page long before its end. */
export const EndlessList = <Item,>({ feed, refreshing, onRefresh, ...list }: EndlessListProps<Item>) => (
  <FlashList
    {...list}
    {...growing(feed)}
    maintainVisibleContentPosition={{ disabled: true }}
    refreshControl={<PullToRefresh refreshing={refreshing} onRefresh={onRefresh} />}
  />
)
