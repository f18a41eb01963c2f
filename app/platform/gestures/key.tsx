import { isTapMeant } from 'brindo/host'
import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { Touchable } from 'react-native-gesture-handler'

interface KeyProps {
  accessibilityLabel: string
  onPress: () => void
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/**
 * Of a pad for quick thumbs: the toolkit's own controls hear none before the last one is let go. This one hears every
 * touch, also one that was for the page before.
 */
export const Key = ({ onPress, ...props }: KeyProps) => (
  <Touchable
    accessible
    accessibilityRole="keyboardkey"
    exclusive={false}
    activeOpacity={0.2}
    {...props}
    onPress={() => isTapMeant() && onPress()}
  />
)
