import { useTheme } from 'brindo'
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { LinearGradient } from '@/platform/drawing/linear_gradient'

type HeaderGradientProps = { style?: StyleProp<ViewStyle>; children?: ReactNode }

/** What lies behind the titles of all headers: in light mode the church's colour. */
export function HeaderGradient({ style, children }: HeaderGradientProps) {
  const { name, headerGradientStart, headerGradientEnd, borderContrastLow } = useTheme()
  return (
    <LinearGradient
      colors={[headerGradientStart, headerGradientEnd]}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 1 }}
      style={[styles.gradient, style]}
    >
      {children}
      {name === 'dark' && <View style={[styles.line, { backgroundColor: borderContrastLow }]} />}
    </LinearGradient>
  )
}

const styles = StyleSheet.create({
  gradient: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  line: { position: 'absolute', bottom: 0, left: 0, right: 0, height: 1 },
})
