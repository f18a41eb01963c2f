import { useTheme } from 'brindo'
import { useEffect, useRef, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { DragArea } from '@/platform/gestures/drag_area'
import { formattedPlayTime } from './play_time'

interface PositionSliderProps {
  /** Both in milliseconds. */
  position: number
  maximum: number
  isDisabled: boolean
  onSlidingStart: () => void
  onSlidingComplete: (position: number) => void
  onSkipForward: () => void
  onSkipBack: () => void
}

/** Shows how far the sound has come, and moves it. */
export function PositionSlider({ position, maximum, isDisabled, ...actions }: PositionSliderProps) {
  const { brand, surface5 } = useTheme()
  const [width, setWidth] = useState(0)
  const [dragValue, setDragValue] = useState<number>()
  const isDragging = dragValue !== undefined
  const value = dragValue ?? position
  const share = useAnimatedShare(maximum > 0 ? Math.min(1, value / maximum) : 0, isDragging)

  const valueAt = (x: number) => (width > 0 ? Math.min(1, Math.max(0, x / width)) * maximum : 0)
  const thumbSize = isDragging ? 20 : 8
  return (
    <DragArea
      isEnabled={!isDisabled}
      onStart={(x) => {
        actions.onSlidingStart()
        setDragValue(valueAt(x))
      }}
      onMove={(x) => setDragValue(valueAt(x))}
      onEnd={(x) => {
        actions.onSlidingComplete(valueAt(x))
        setDragValue(undefined)
      }}
      accessible
      tabIndex={0}
      onKeyDown={({ nativeEvent: { key } }) => {
        if (key === 'ArrowRight' || key === 'ArrowUp') actions.onSkipForward()
        if (key === 'ArrowLeft' || key === 'ArrowDown') actions.onSkipBack()
      }}
      accessibilityRole="adjustable"
      accessibilityLabel="Position"
      aria-valuemin={0}
      aria-valuemax={Math.floor(maximum / 1000)}
      aria-valuenow={Math.floor(value / 1000)}
      aria-valuetext={formattedPlayTime(value)}
      aria-disabled={isDisabled}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) =>
        nativeEvent.actionName === 'increment' ? actions.onSkipForward() : actions.onSkipBack()
      }
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={styles.area}
    >
      <View style={[styles.track, { backgroundColor: surface5 }]} />
      <Animated.View style={[styles.track, { backgroundColor: brand, width: share }]} />
      <Animated.View style={[styles.thumb, { left: share }]}>
        <View style={{ width: thumbSize, height: thumbSize, borderRadius: thumbSize / 2, backgroundColor: brand }} />
      </Animated.View>
    </DragArea>
  )
}

/** The share as a length. It glides to a new value, but follows a finger at once. */
function useAnimatedShare(share: number, isDragging: boolean) {
  const animated = useRef(new Animated.Value(share)).current
  useEffect(() => {
    if (isDragging) {
      animated.setValue(share)
      return
    }
    const glide = Animated.timing(animated, { toValue: share, duration: 200, useNativeDriver: false })
    glide.start()
    return () => glide.stop()
  }, [animated, share, isDragging])
  return animated.interpolate({ inputRange: [0, 1], outputRange: ['0%', '100%'] })
}

const styles = StyleSheet.create({
  area: { height: 60, justifyContent: 'center' },
  track: { position: 'absolute', left: 0, width: '100%', height: 4, borderRadius: 2 },
  // Without a size of its own: its middle stands on the position.
  thumb: { position: 'absolute', width: 0, alignItems: 'center', overflow: 'visible' },
})
