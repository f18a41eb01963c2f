import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { Touchable } from 'react-native-gesture-handler'

interface KeyProps {
  accessibilityLabel: string
  onPress: () => void
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** Of a pad for quick thumbs: the toolkit's own controls hear none before the last one is let go. */
export const Key = (props: KeyProps) => (
  <Touchable accessible accessibilityRole="keyboardkey" exclusive={false} activeOpacity={0.2} {...props} />
)
