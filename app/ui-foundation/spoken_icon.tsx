import { Icon, type IconProps } from 'brindo'
import { type StyleProp, View, type ViewStyle } from 'react-native'

/** An icon that tells something by itself. All others are hidden from screen readers. */
export const SpokenIcon = ({
  label,
  place,
  ...icon
}: Omit<IconProps, 'testID'> & { label: string; place?: StyleProp<ViewStyle> }) => (
  <View accessible accessibilityRole="image" accessibilityLabel={label} style={place}>
    <Icon {...icon} />
  </View>
)
