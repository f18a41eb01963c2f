import { type ReactNode, useRef } from 'react'
import { Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler'
import { GestureRoot } from './gesture_root'

interface EdgeSwipeProps {
  isEnabled: boolean
  /** The finger was lifted: how far from the screen's left edge it had come down, and how far right of that it got. */
  onSwipe: (swipe: { startX: number; distance: number }) => void
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

const SLACK = 10

/** Tells of swipes to the right over what it holds. It fills its place. */
export function EdgeSwipe({ isEnabled, onSwipe, style, children }: EdgeSwipeProps) {
  const startX = useRef(0)
  const pan = usePanGesture({
    enabled: isEnabled,
    runOnJS: true,
    disableReanimated: true,
    activeOffsetX: SLACK,
    failOffsetX: -SLACK,
    onBegin: ({ absoluteX }) => {
      startX.current = absoluteX
    },
    onDeactivate: ({ absoluteX, canceled }) => {
      if (!canceled) onSwipe({ startX: startX.current, distance: absoluteX - startX.current })
    },
  })
  return (
    <GestureRoot style={[styles.fill, style]}>
      <GestureDetector gesture={pan} touchAction="pan-y">
        <View collapsable={false} style={styles.fill}>
          {children}
          {/* In a browser a page's frame keeps its touches to itself. */}
          {Platform.OS === 'web' && isEnabled && <View style={styles.edge} />}
        </View>
      </GestureDetector>
    </GestureRoot>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  edge: { position: 'absolute', top: 0, bottom: 0, left: 0, width: 20 },
})
