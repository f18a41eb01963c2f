import type { NativeStackHeaderProps } from '@react-navigation/native-stack'
import { maxHeaderFontSizeMultiplier, space, spokenTabs, Text, useColorToEdges, useFontScale, useTheme } from 'brindo'
import type { ReactNode } from 'react'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import { useWindowDimensions } from '@/platform/device/display'
import { HeaderGradient } from '@/ui-foundation/headers/header_gradient'
import { useGroup } from '../parts/use_group'
import { DashboardIcon } from './dashboard_icon'
import { subnavigationItems } from './tab_rules'

export function GroupDetailTabs({ route, navigation }: NativeStackHeaderProps) {
  const toEdges = useColorToEdges()
  const tabs = subnavigationItems(useGroup()).map(({ routeName, label }) => {
    const selected = routeName === route.name
    // Replaced, so that one Back leaves the group.
    const onPress = () => selected || navigation.replace(routeName, route.params)
    const Item = routeName === 'GroupDetailMemberDashboard' ? GroupsDashboardButton : SubnavigationItem
    return <Item key={routeName} label={label} selected={selected} onPress={onPress} />
  })
  return (
    <HeaderGradient style={[styles.header, toEdges]}>
      <View {...spokenTabs} style={styles.row}>
        {tabs}
      </View>
    </HeaderGradient>
  )
}

interface TabProps {
  label: string
  selected: boolean
  onPress: () => void
}

/** Whether the tabs need each other's room, on a small phone or with large text. */
function useIsNarrow(): boolean {
  const { width } = useWindowDimensions()
  return width / useFontScale(maxHeaderFontSizeMultiplier) < 350
}

function Pill({ label, selected, onPress, children }: TabProps & { children: ReactNode }) {
  const { surface0 } = useTheme()
  const { width } = useWindowDimensions()
  const isNarrow = useIsNarrow()
  return (
    <TouchableOpacity
      accessibilityRole="tab"
      accessibilityLabel={label}
      aria-selected={selected}
      hitSlop={{ top: 6, bottom: 6, left: 7, right: 7 }}
      style={[
        styles.pill,
        !isNarrow && { maxWidth: width / 3.5 },
        isNarrow && styles.tight,
        selected && { backgroundColor: surface0 },
      ]}
      onPress={onPress}
    >
      {children}
    </TouchableOpacity>
  )
}

/** With larger letters "Resources" is cut off on a small phone. */
const LARGEST_ON_NARROW_PHONE = 1.1

function SubnavigationItem(props: TabProps) {
  const { text1 } = useTheme()
  const isNarrow = useIsNarrow()
  return (
    <Pill {...props}>
      <Text
        secondary
        numberOfLines={1}
        maxFontSizeMultiplier={isNarrow ? LARGEST_ON_NARROW_PHONE : maxHeaderFontSizeMultiplier}
        style={{ fontWeight: '600', color: props.selected ? text1 : 'white' }}
      >
        {props.label}
      </Text>
    </Pill>
  )
}

const GroupsDashboardButton = (props: TabProps) => (
  <>
    <Pill {...props} label="Groups dashboard">
      <DashboardIcon selected={props.selected} />
    </Pill>
    <View style={styles.separator} />
  </>
)

const styles = StyleSheet.create({
  header: { flex: 0, flexBasis: 'auto', paddingVertical: space(1) },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: space(0.5), maxWidth: '100%' },
  pill: { flexShrink: 1, minHeight: 32, justifyContent: 'center', paddingHorizontal: space(1.5), borderRadius: 20 },
  tight: { paddingHorizontal: 6 },
  separator: { width: 1, height: 20, marginHorizontal: space(0.5), backgroundColor: 'white', opacity: 0.4 },
})
