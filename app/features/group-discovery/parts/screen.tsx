import { useTheme } from 'brindo'
import type { ReactNode } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'

export function Screen({ style, children }: { style?: StyleProp<ViewStyle>; children?: ReactNode }) {
  const { surface0 } = useTheme()
  return <View style={[style, { flex: 1, backgroundColor: surface0 }]}>{children}</View>
}
