// The page, the list and the row that the screens of My Giving are made of.
import { FlashList, type FlashListProps } from '@shopify/flash-list'
import { platformMargin, ScrollView, space, tabBarHeight, useTheme } from 'brindo'
import type { ReactNode } from 'react'
import { StyleSheet, TouchableOpacity, type TouchableOpacityProps, View } from 'react-native'
import { useWindowDimensions } from '@/platform/device/display'
import { useHeaderHeight } from '@/platform/navigation/header_height'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { ItemSeparator } from '@/ui-foundation/lists/item_separator'
import { ListItem } from '@/ui-foundation/lists/list_item'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'

export function GivingPage({ children }: { children: ReactNode }) {
  const { surface0 } = useTheme()
  return (
    <ScrollView style={{ backgroundColor: surface0 }}>
      <SetSystemBarsStyles scenario="light" />
      {children}
    </ScrollView>
  )
}

export const useHeightBelowHeader = () => useWindowDimensions().height - useHeaderHeight()

const Separator = () => <ItemSeparator />

/** Recycles its rows. Unless told otherwise it asks for more long before its end. */
export function GivingList<Item>({ emptyText, ...list }: FlashListProps<Item> & { emptyText: string }) {
  const { surface0 } = useTheme()
  const height = useHeightBelowHeader() - tabBarHeight
  return (
    <View style={{ flex: 1, backgroundColor: surface0 }}>
      <FlashList
        ItemSeparatorComponent={Separator}
        ListEmptyComponent={<BlankState iconName="giving" message={emptyText} style={{ height }} />}
        // A gift that a reload brings must show at the top, not lie above it.
        maintainVisibleContentPosition={{ disabled: true }}
        onEndReachedThreshold={4}
        // Not all rows can be pressed, and a keyboard scrolls only what has the focus.
        tabIndex={0}
        {...list}
      />
    </View>
  )
}

/** Lines that lead somewhere. */
export const GivingRow = ({ children, ...props }: TouchableOpacityProps) => (
  <TouchableOpacity accessibilityRole="link" style={styles.row} {...props}>
    <View style={styles.lines}>{children}</View>
    <ListItem.PlatformDisclosure />
  </TouchableOpacity>
)

/** Texts and marks side by side. */
export const Line = ({
  spread = false,
  wrapping = false,
  children,
}: {
  spread?: boolean
  wrapping?: boolean
  children: ReactNode
}) => <View style={[styles.line, spread && styles.spread, wrapping && styles.wrapping]}>{children}</View>

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space(1),
    paddingHorizontal: platformMargin,
    paddingVertical: space(1.5),
  },
  lines: { flex: 1 },
  line: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: space(1) },
  spread: { justifyContent: 'space-between' },
  wrapping: { flexWrap: 'wrap' },
})
