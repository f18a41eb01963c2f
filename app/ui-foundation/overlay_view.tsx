import { useTheme } from 'brindo'
import { fade } from 'brindo/color-shades'
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useCovered } from '@/platform/device/covered'
import { LottieLoader } from './lottie_loader'
import { useArrival } from './use_arrival'

type OverlayViewProps = {
  isVisible?: boolean | undefined
  timed?: boolean | undefined
  style?: StyleProp<ViewStyle>
  overlayStyle?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** Lays the loader over its children while they load. */
export function OverlayView({ isVisible = false, timed, style, overlayStyle, children }: OverlayViewProps) {
  const { surface0 } = useTheme()
  const covered = useCovered(isVisible)
  return (
    <View style={[styles.container, { backgroundColor: surface0 }, style]}>
      <View {...covered} style={styles.container}>
        {children}
      </View>
      {isVisible && <LoaderOverlay timed={timed} style={overlayStyle} />}
    </View>
  )
}

/** Covers what it stands in, and takes all touches. */
export function LoaderOverlay({ timed, style }: { timed?: boolean | undefined; style?: StyleProp<ViewStyle> }) {
  const { surface2 } = useTheme()
  // What was sent may have changed the page below it: "View group" stands where "Join" was.
  useArrival()
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel="Loading spinner"
      style={[StyleSheet.absoluteFill, styles.overlay, { backgroundColor: fade(surface2, 0.9) }, style]}
    >
      <View style={styles.loader}>
        <LottieLoader timed={timed} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  container: { flex: 1 },
  overlay: { alignItems: 'center', justifyContent: 'center' },
  loader: { width: 136, height: 136 },
})
