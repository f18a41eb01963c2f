import type { ReactNode } from 'react'
import { type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native'
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler'
import { GestureRoot } from './gesture_root'

export interface DragAreaProps extends Omit<ViewProps, 'style'> {
  isEnabled: boolean
  /** Each gets the finger's distance from the left edge. */
  onStart: (x: number) => void
  onMove: (x: number) => void
  onEnd: (x: number) => void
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
    onBegin: ({ x }) => onStart(x),
    onUpdate: ({ x }) => onMove(x),
    onFinalize: ({ x }) => onEnd(x),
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
