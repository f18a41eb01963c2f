/*
 * Draws an icon centred in a filled circle, both coloured by the theme for the given type.
 */
import { Icon, useTheme } from 'brindo'
import { type StyleProp, View, type ViewStyle } from 'react-native'

type StatusIconProps = {
  type: 'default' | 'error' | 'info' | 'success' | 'warning'
  name: string
  iconSize: number
  style?: StyleProp<ViewStyle>
}

export function StatusIcon({ type, name, iconSize, style }: StatusIconProps) {
  const theme = useTheme()
  // The circle grows with the icon: a size of 16 gives 40 across. A caller's `style` is applied
  // after these measures and can override them.
  const diameter = iconSize * 2.5
  const circle: ViewStyle = {
    width: diameter,
    height: diameter,
    borderRadius: diameter,
    backgroundColor: theme[`${type}Background`],
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  }
  return (
    <View style={[circle, style]}>
      <Icon name={name} size={iconSize} style={{ color: theme[`${type}Foreground`] }} />
    </View>
  )
}
