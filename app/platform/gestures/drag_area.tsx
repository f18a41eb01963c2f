import type { ReactNode } from 'react'
import { type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native'
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler'
import { GestureRoot } from './gesture_root'

interface DragAreaProps extends Omit<ViewProps, 'style'> {
  isEnabled: boolean
  /** Each gets the finger's distance from the left edge and from the top. */
  onStart: (x: number, y: number) => void
  onMove: (x: number, y: number) => void
  onEnd: (x: number, y: number) => void
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** Follows a finger from its first touch on. What lies around, such as a sheet that can be pulled down, stays put. */
export function DragArea({ isEnabled, onStart, onMove, onEnd, children, ...props }: DragAreaProps) {
  const pan = usePanGesture({
    enabled: isEnabled,
    runOnJS: true,
    disableReanimated: true,
    minDistance: 0,
    onBegin: ({ x, y }) => onStart(x, y),
    onUpdate: ({ x, y }) => onMove(x, y),
    onFinalize: ({ x, y }) => onEnd(x, y),
  })
  return (
    <GestureRoot style={{ flexGrow: 0 }}>
      <GestureDetector gesture={pan}>
        <View collapsable={false} {...props}>
          {children}
        </View>
      </GestureDetector>
    </GestureRoot>
  )
}
