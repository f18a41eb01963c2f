import { Heading, Icon, platformMargin, ScrollView, space, useTheme } from 'brindo'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import { useOnceInFront } from '@/app-shell/hooks/use_once_in_front'
import { useTitle } from '@/app-shell/hooks/use_title'
import { proposeVisit } from '@/core-services/app-state/visit_port'
import { type MenuItem, MOST_TABS } from '@/core-services/publishing/publishing_menu'
import { useWindowDimensions } from '@/platform/device/display'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { useHasPreparedCheckin, useMenuItems } from './menu_hooks'
import { translateMenuItemIconIdentifierToIconProps } from './menu_icons'
import { TabBarButtonCheckinIndicator } from './tab_bar_button_checkin_indicator'

/** The entries of the church's menu that have no tab of their own. */
export function TabBarOverflow() {
  const { surface0 } = useTheme()
  const items = useMenuItems().slice(MOST_TABS)
  useTitle('More')
  // The church may shorten its menu meanwhile.
  useOnceInFront(items.length === 0, () => proposeVisit('/home', { actionType: 'reset' }))
  return (
    <>
      <SetSystemBarsStyles scenario="default" />
      <ScrollView style={{ backgroundColor: surface0 }} contentContainerStyle={styles.list}>
        {items.map((item) => (
          <TabBarOverflowItem key={item.position} {...item} />
        ))}
      </ScrollView>
    </>
  )
}

function TabBarOverflowItem({ icon, label, uri }: MenuItem) {
  const { text3 } = useTheme()
  const { fontScale } = useWindowDimensions()
  const hasPreparedCheckin = useHasPreparedCheckin(uri)
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={label}
      hitSlop={10}
      onPress={() => proposeVisit(uri)}
      style={styles.row}
    >
      <View style={[styles.icon, { width: 40 * fontScale }]}>
        <View>
          <Icon
            {...translateMenuItemIconIdentifierToIconProps(icon, true)}
            style={{ color: text3, fontSize: 32 * fontScale }}
          />
          {hasPreparedCheckin && <TabBarButtonCheckinIndicator />}
        </View>
      </View>
      <Heading level={3} style={styles.label}>
        {label}
      </Heading>
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  list: { padding: platformMargin, gap: space(3) },
  row: { flexDirection: 'row', alignItems: 'center', gap: space(2), minHeight: 44 },
  icon: { alignItems: 'center' },
  // Browsers would let a long word run off the screen.
  label: { flexShrink: 1, minWidth: 0 },
})
