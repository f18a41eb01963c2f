import { ariaState, spokenTabs } from 'brindo/primitives'
import { type ReactNode, useState } from 'react'
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import Animated, { useAnimatedStyle, withTiming } from 'react-native-reanimated'
import { useChatTheme } from '../../theme/theme_context'

const GAP = 8

interface TabsProps<Item> {
  data: Item[]
  activeTab: Item
  keyExtractor: (item: Item) => string
  renderItem: (tab: { item: Item }) => ReactNode
  onTabPress: (item: Item) => void
  style?: StyleProp<ViewStyle>
}

/** A line slides below the active one. */
export function Tabs<Item>({ data, activeTab, keyExtractor, renderItem, onTabPress, style }: TabsProps<Item>) {
  const backgroundColor = useChatTheme().colors.interaction
  const [widths, setWidths] = useState<Record<string, number>>({})
  const keys = data.map(keyExtractor)
  const activeKey = keyExtractor(activeTab)
  const width = widths[activeKey] ?? 0
  const offset = keys.slice(0, keys.indexOf(activeKey)).reduce((sum, key) => sum + (widths[key] ?? 0) + GAP, 0)
  const motion = useAnimatedStyle(() => ({
    opacity: withTiming(width > 0 ? 1 : 0, { duration: 500 }),
    transform: [{ translateX: withTiming(offset, { duration: 100 }) }],
  }))
  return (
    <View style={[styles.bar, style]}>
      <View {...spokenTabs} style={styles.tabs}>
        {data.map((item) => {
          const key = keyExtractor(item)
          return (
            <Pressable
              key={key}
              role="tab"
              {...ariaState({ selected: key === activeKey })}
              onPress={() => onTabPress(item)}
              onLayout={({ nativeEvent: { layout } }) => setWidths((known) => ({ ...known, [key]: layout.width }))}
              style={styles.tab}
            >
              {renderItem({ item })}
            </Pressable>
          )
        })}
        <Animated.View style={[styles.underline, { width, backgroundColor }, motion]} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', justifyContent: 'center' },
  tabs: { flexDirection: 'row', gap: GAP },
  tab: { justifyContent: 'center', paddingHorizontal: 8 },
  underline: { position: 'absolute', left: 0, bottom: 0, height: 3 },
})
