import type { FlashListProps } from '@shopify/flash-list'
import { platformMargin, useTheme } from 'brindo'
import { type ReactNode, useMemo } from 'react'
import {
  Animated,
  Platform,
  type ScrollViewProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native'
import { useSafeAreaInsets, useWindowDimensions } from '@/platform/device/display'
import { lazyView } from '../lazy_view'

// The list library is large, and most screens with a poster have no list.
const RecyclingList = lazyView<FlashListProps<unknown>>(async () => (await import('@shopify/flash-list')).FlashList)

export type FixedHeaderContentProps<Item> = {
  children?: ReactNode
  contentContainerStyle?: StyleProp<ViewStyle>
  refreshControl?: ScrollViewProps['refreshControl']
  /** A long list in place of the children. */
  listItems?: readonly Item[] | undefined
} & Partial<
  Pick<
    FlashListProps<Item>,
    'renderItem' | 'ListHeaderComponent' | 'ListFooterComponent' | 'onEndReached' | 'onEndReachedThreshold'
  >
>

/** Where the content begins, and how much of the window the poster takes. */
type Room = { offset: Animated.Value; paddingTop: number; posterHeight: number }

const shared = {
  keyboardShouldPersistTaps: 'handled',
  scrollIndicatorInsets: { right: 1 },
  scrollEventThrottle: 1,
  // A keyboard scrolls only what has the focus, and there may be no button inside.
  tabIndex: 0,
} as const

const follow = (offset: Animated.Value, useNativeDriver: boolean) =>
  Animated.event([{ nativeEvent: { contentOffset: { y: offset } } }], { useNativeDriver })

export function FixedHeaderContent<Item>({ listItems, ...props }: FixedHeaderContentProps<Item> & Room) {
  return listItems ? <ItemList {...props} listItems={listItems} /> : <FreeContent {...props} />
}

function FreeContent({
  children,
  contentContainerStyle,
  refreshControl,
  offset,
  paddingTop,
  posterHeight,
}: FixedHeaderContentProps<never> & Room) {
  const { surface0 } = useTheme()
  const { height } = useWindowDimensions()
  const onScroll = useMemo(() => follow(offset, Platform.OS !== 'web'), [offset])
  const shownBelow = posterHeight && posterHeight + 100
  return (
    <Animated.ScrollView
      {...shared}
      onScroll={onScroll}
      refreshControl={refreshControl}
      style={styles.content}
      contentContainerStyle={[
        styles.container,
        { paddingTop, minHeight: height - posterHeight },
        contentContainerStyle,
      ]}
    >
      <View style={[styles.page, { backgroundColor: surface0, minHeight: height - shownBelow }, contentContainerStyle]}>
        {children}
      </View>
    </Animated.ScrollView>
  )
}

function ItemList<Item>({
  listItems,
  contentContainerStyle: _contentContainerStyle,
  offset,
  paddingTop,
  posterHeight: _posterHeight,
  renderItem,
  ...props
}: FixedHeaderContentProps<Item> & Room) {
  const { bottom } = useSafeAreaInsets()
  const onScroll = useMemo(() => follow(offset, false), [offset])
  return (
    <RecyclingList
      {...shared}
      {...props}
      data={listItems}
      renderItem={renderItem as FlashListProps<unknown>['renderItem']}
      onScroll={onScroll}
      style={styles.content}
      contentContainerStyle={{ paddingTop, paddingBottom: bottom }}
    />
  )
}

const styles = StyleSheet.create({
  content: { flex: 1, zIndex: 100, backgroundColor: 'transparent' },
  container: { width: '100%', paddingBottom: 0 },
  page: { padding: platformMargin, paddingBottom: 0 },
})
