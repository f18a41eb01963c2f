import { platformMargin, useTheme } from 'brindo'
import { type StyleProp, View, type ViewStyle } from 'react-native'

type ItemSeparatorProps = {
  /** Leaves the screen's margin free at the left. */
  leftPadded?: boolean | undefined
  color?: string | undefined
  style?: StyleProp<ViewStyle>
}

export function ItemSeparator({ leftPadded = true, color, style }: ItemSeparatorProps) {
  const { borderContrastLow } = useTheme()
  return (
    <View
      style={[
        { height: 1, backgroundColor: color ?? borderContrastLow },
        leftPadded && { marginLeft: platformMargin },
        style,
      ]}
    />
  )
}
