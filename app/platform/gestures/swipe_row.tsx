import { type ReactNode, useImperativeHandle, useRef, useState } from 'react'
import { View } from 'react-native'
import Swipeable, { type SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable'
import Animated, {
  type SharedValue,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
} from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import type { SwipeRowHandle, SwipeRowProps } from './swipe_row_props'

export type { SwipeRowHandle, SwipeRowProps }

/** A row that slides aside and shows actions. A tap on the open row closes it. */
export function SwipeRow({ ref, leftActions, rightActions, threshold, overshootFriction, ...props }: SwipeRowProps) {
  const { farthest = Number.MAX_SAFE_INTEGER, onBegin, onOffset, onRelease, onOpened, onClosed } = props
  const row = useRef<SwipeableMethods>(null)
  const [isShut, setIsShut] = useState(true)
  useImperativeHandle(ref, () => ({ close: () => row.current?.close() }), [])

  // The library knows no farthest point: the face goes back by what the row is beyond it.
  const offset = useSharedValue(0)
  const heldBack = useAnimatedStyle(() => ({
    transform: [{ translateX: Math.max(-farthest, Math.min(farthest, offset.value)) - offset.value }],
  }))

  const overshoots = overshootFriction !== undefined
  return (
    <Swipeable
      ref={row}
      renderLeftActions={(_progress, translation) => (
        <>
          <OffsetWatcher translation={translation} offset={offset} onOffset={onOffset} />
          <Actions isShut={isShut}>{leftActions}</Actions>
        </>
      )}
      renderRightActions={() => <Actions isShut={isShut}>{rightActions}</Actions>}
      {...(threshold !== undefined && { leftThreshold: threshold, rightThreshold: threshold })}
      overshootLeft={overshoots && Boolean(leftActions)}
      overshootRight={overshoots && Boolean(rightActions)}
      overshootFriction={overshootFriction ?? 1}
      onSwipeableOpenStartDrag={() => {
        setIsShut(false)
        onBegin?.()
      }}
      onSwipeableWillOpen={() => {
        setIsShut(false)
        onRelease?.()
      }}
      onSwipeableWillClose={() => onRelease?.()}
      // It names the direction of the move, not the edge.
      onSwipeableOpen={(direction) => onOpened?.(direction === 'right' ? 'left' : 'right')}
      onSwipeableClose={() => {
        setIsShut(true)
        onClosed?.()
      }}
      containerStyle={!isShut && props.backStyle}
    >
      <Animated.View style={[props.faceStyle, heldBack]}>{props.children}</Animated.View>
    </Swipeable>
  )
}

/** They lie behind the row all the time, where a screen reader would come upon them before each row. */
const Actions = ({ isShut, children }: { isShut: boolean; children: ReactNode }) => (
  <View aria-hidden={isShut} style={{ flexDirection: 'row', opacity: isShut ? 0 : 1 }}>
    {children}
  </View>
)

interface OffsetWatcherProps extends Pick<SwipeRowProps, 'onOffset'> {
  translation: SharedValue<number>
  offset: SharedValue<number>
}

/** The library tells how far the row has moved only to its actions. */
function OffsetWatcher({ translation, offset, onOffset }: OffsetWatcherProps) {
  useAnimatedReaction(
    () => translation.value,
    (now, before) => {
      offset.value = now
      if (onOffset && before !== null && now !== before) scheduleOnRN(onOffset, now)
    },
  )
  return null
}
