import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useTheme } from '../theme/theme_context'
import { TurningView } from './turning_view'

const aboveImages = 200

export type SpinnerProps = { size?: number | undefined; style?: StyleProp<ViewStyle> }

/** Lies over its parent. A quarter arc runs round a ring. */
export function Spinner({ size = 32, style }: SpinnerProps) {
  const { switchTrackColor, text3 } = useTheme()
  const ring = (borderColor: string) => (
    <View style={{ width: size, height: size, borderRadius: size / 2, borderWidth: 3, borderColor }} />
  )
  return (
    <View style={[StyleSheet.absoluteFill, styles.overlay, style]}>
      <TurningView style={{ width: size, height: size }}>
        {ring(switchTrackColor)}
        <View style={[styles.quarter, { width: size / 2, height: size / 2 }]}>{ring(text3)}</View>
      </TurningView>
    </View>
  )
}

const styles = StyleSheet.create({
  overlay: { zIndex: aboveImages, alignItems: 'center', justifyContent: 'center', opacity: 0.7 },
  quarter: { position: 'absolute', top: 0, left: 0, overflow: 'hidden', zIndex: aboveImages },
})
