import type { ReactNode, Ref } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'

export interface SwipeRowHandle {
  close(): void
}

export interface SwipeRowProps {
  ref?: Ref<SwipeRowHandle> | undefined
  /** They lie behind the row, which opens as far as they are wide. It doesn't move towards an edge without any. */
  leftActions?: ReactNode
  rightActions?: ReactNode
  /** A drag that is let go beyond this distance opens the row. Half the actions' width unless given. */
  threshold?: number | undefined
  /** Lets the row be dragged past its actions: 1 follows the finger, 8 an eighth of its way. */
  overshootFriction?: number | undefined
  /** No drag takes the row further. */
  farthest?: number | undefined
  /** A drag of the closed row begins. */
  onBegin?: (() => void) | undefined
  /** How far the row is moved, to the right being positive. Phones also tell it while the row springs. */
  onOffset?: ((offset: number) => void) | undefined
  /** The finger has let go, or `close()` was called: the row starts to spring. */
  onRelease?: (() => void) | undefined
  /** The row has come to rest, showing the actions of that edge. */
  onOpened?: ((edge: 'left' | 'right') => void) | undefined
  /** Also after a drag that was too short. */
  onClosed?: (() => void) | undefined
  /** Of what lies behind, while the row isn't shut: rows don't end on whole pixels, and it would show between them. */
  backStyle?: StyleProp<ViewStyle>
  /** Of what moves. It or the children need a background, or the actions show through. */
  faceStyle?: StyleProp<ViewStyle>
  children: ReactNode
}
