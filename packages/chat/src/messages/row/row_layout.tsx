// What a message and the preview of a thread's root have in common.
import { type ReactNode, useEffect, useRef, useState } from 'react'
import { type LayoutChangeEvent, Pressable, type PressableProps, StyleSheet, useWindowDimensions } from 'react-native'
import Animated from 'react-native-reanimated'
import { useMenuKey } from '../../display/menu_key'
import { CONVERSATION_MESSAGE_LIST_PADDING_HORIZONTAL, MESSAGE_AUTHOR_AVATAR_COLUMN_WIDTH } from '../../theme/constants'
import { useChatTheme } from '../../theme/theme_context'
import { useAnimatedMessageBackgroundColor } from '../pressed_background'

export const AVATAR_CONNECTOR_SPACING = 8

const TABLET_WIDTH = 744

/** The person's own messages stand at the right. */
export function useMessageStyles(mine: boolean) {
  const side = mine ? 'flex-end' : 'flex-start'
  const maxWidth = useWindowDimensions().width >= TABLET_WIDTH ? 360 : '80%'
  return {
    bubble: { alignSelf: side, maxWidth, borderRadius: 8 },
    line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: side, gap: 4 },
  } as const
}

/** For the thread line, which bends at the bubble's middle. A row beside which there is none isn't drawn again for it. */
export function useBubbleHeight(hasLine = true) {
  const measured = useRef(0)
  const [height, setHeight] = useState(0)
  function measure({ nativeEvent }: LayoutChangeEvent): void {
    measured.current = nativeEvent.layout.height
    if (hasLine) setHeight(measured.current)
  }
  // The line may come later, with a reply.
  useEffect(() => {
    if (hasLine) setHeight(measured.current)
  }, [hasLine])
  return [height, measure] as const
}

export function PressableMessageRow({
  mine,
  children,
  ...props
}: Omit<PressableProps, 'onPress'> & { mine: boolean; onPress?: () => void; children: ReactNode }) {
  const color = useChatTheme().colors.androidRippleNeutral
  const { animatedBackgroundColor, handleMessagePressIn, handleMessagePressOut } = useAnimatedMessageBackgroundColor()
  const feedback = {
    onPressIn: handleMessagePressIn,
    onPressOut: handleMessagePressOut,
    android_ripple: { color, borderless: false, foreground: true },
  }
  return (
    <Pressable
      {...(props.onPress && feedback)}
      {...useMenuKey(props.onLongPress)}
      {...props}
      // VoiceOver would press what lies in the middle: a reaction, or a file.
      onAccessibilityTap={props.onPress}
    >
      <Animated.View style={[rowStyles.row, mine && rowStyles.reversed, animatedBackgroundColor]}>
        {children}
      </Animated.View>
    </Pressable>
  )
}

export const rowStyles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8, paddingHorizontal: CONVERSATION_MESSAGE_LIST_PADDING_HORIZONTAL },
  reversed: { flexDirection: 'row-reverse' },
  authorColumn: { width: MESSAGE_AUTHOR_AVATAR_COLUMN_WIDTH, alignItems: 'center' },
  avatar: { marginBottom: AVATAR_CONNECTOR_SPACING },
  content: { flex: 1, gap: 4 },
  inset: { paddingVertical: 6, paddingHorizontal: 8 },
})
