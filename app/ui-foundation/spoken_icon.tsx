import { Icon, type IconProps, spokenPicture } from 'brindo'
import { type StyleProp, View, type ViewStyle } from 'react-native'

/** An icon that tells something by itself. All others are hidden from screen readers. */
export const SpokenIcon = ({
  label,
  place,
  ...icon
}: Omit<IconProps, 'testID'> & { label: string; place?: StyleProp<ViewStyle> }) => (
  <View {...spokenPicture(label)} style={place}>
    <Icon {...icon} />
  </View>
)
