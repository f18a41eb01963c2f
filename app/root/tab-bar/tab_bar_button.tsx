import { Icon, maxBottomBarFontMultiplier, Text, useTheme } from 'brindo'
import { type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle } from 'react-native'
import { useHasPreparedCheckin } from './menu_hooks'
import { translateMenuItemIconIdentifierToIconProps } from './menu_icons'
import { TabBarButtonCheckinIndicator } from './tab_bar_button_checkin_indicator'

interface TabBarButtonProps {
  onPress: () => void
  isSelected: boolean
  icon: string
  label: string
  uri: string
  style?: StyleProp<ViewStyle>
}

export function TabBarButton({ onPress, isSelected, icon, label, uri, style }: TabBarButtonProps) {
  const { text3, text4 } = useTheme()
  const hasPreparedCheckin = useHasPreparedCheckin(uri)
  const color = isSelected ? text3 : text4
  return (
    <TouchableOpacity
      accessibilityRole="tab"
      aria-selected={isSelected}
      accessibilityLabel={hasPreparedCheckin ? `${label}, has prepared check-in` : label}
      hitSlop={10}
      onPress={onPress}
      style={[styles.button, style]}
    >
      <View style={styles.iconRow}>
        <View>
          <Icon
            {...translateMenuItemIconIdentifierToIconProps(icon, !isSelected)}
            {...(icon === 'giving' && givingIconSize)}
            style={{ color, fontSize: 24 }}
          />
          {hasPreparedCheckin && <TabBarButtonCheckinIndicator />}
        </View>
      </View>
      {label !== '' && (
        <Text numberOfLines={1} maxFontSizeMultiplier={maxBottomBarFontMultiplier} style={[styles.label, { color }]}>
          {label}
        </Text>
      )}
    </TouchableOpacity>
  )
}

const givingIconSize = { width: 36, height: 32 }

const styles = StyleSheet.create({
  iconRow: { height: givingIconSize.height, justifyContent: 'center' },
  button: { alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: 10, lineHeight: 14 },
})
