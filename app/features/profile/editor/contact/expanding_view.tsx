import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react'
import { Animated, type LayoutChangeEvent, StyleSheet, View } from 'react-native'

export interface ExpandingViewHandle {
  close: () => void
}

interface ExpandingViewProps {
  /** Shows at once, in place of growing from nothing. */
  open?: boolean | undefined
  onClosed?: (() => void) | undefined
  ref?: Ref<ExpandingViewHandle>
  children: ReactNode
}

const DURATION = 200

/** Between its two movements it is as high as its content. */
export function ExpandingView({ open = false, onClosed, ref, children }: ExpandingViewProps) {
  const [phase, setPhase] = useState<'opening' | 'open' | 'closing'>(open ? 'open' : 'opening')
  const [height] = useState(() => new Animated.Value(0))
  const measured = useRef(0)

  const moveTo = (toValue: number, then: (() => void) | undefined) =>
    Animated.timing(height, { toValue, duration: DURATION, useNativeDriver: false }).start(
      ({ finished }) => finished && then?.(),
    )

  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    measured.current = layout.height
    if (phase === 'opening') moveTo(layout.height, () => setPhase('open'))
  }

  useImperativeHandle(ref, () => ({
    close: () => {
      if (phase === 'closing') return
      height.setValue(measured.current)
      setPhase('closing')
      moveTo(0, onClosed)
    },
  }))

  const isMoving = phase !== 'open'
  return (
    <Animated.View style={isMoving ? [styles.clipped, { height }] : styles.natural}>
      <View onLayout={measure} style={isMoving && styles.unbound}>
        {children}
      </View>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  clipped: { overflow: 'hidden' },
  natural: { height: 'auto' },
  unbound: { position: 'absolute', top: 0, left: 0, right: 0 },
})
