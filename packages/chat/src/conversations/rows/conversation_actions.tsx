import { phone } from 'brindo/host'
import { type ReactNode, useEffect, useRef, useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { PlatformPressable } from '../../display/buttons/platform_pressable'
import { chatHost, type SwipeRowHandle } from '../../host/host'
import type { Conversation } from '../../service/conversations/conversation'
import { useChatTheme } from '../../theme/theme_context'
import { tokens } from '../../theme/tokens'
import { useConversationsMarkRead, useConversationsMute } from '../conversation_mutations'
import { useActiveRow } from '../conversations_context'
import { SwipeableToggleButton } from './swipeable_toggle_button'

const readContent = {
  true: { iconName: 'general.outlinedTextMessage', label: 'Mark read' },
  false: { iconName: 'general.textMessageNotifications', label: 'Mark unread' },
}
const muteContent = {
  true: { iconName: 'general.bell', label: 'Unmute' },
  false: { iconName: 'general.bellMuted', label: 'Mute' },
}

interface Props {
  conversation: Conversation
  accessibilityLabel: string
  onPress: () => void
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** The frame of a row: a press opens the conversation, a swipe shows what else can be done with it. */
export function ConversationActions({ conversation, onPress, style, ...props }: Props) {
  const { SwipeRow } = chatHost()
  const { colors } = useChatTheme()
  const { activeConversationId, setActiveConversationId } = useActiveRow()
  const { read, markRead, isPending: isMarking } = useConversationsMarkRead({ conversation })
  const { muted, setMuted, isPending: isMuting } = useConversationsMute({ conversation })
  const row = useRef<SwipeRowHandle>(null)
  const isSwiping = useRef(false)
  // Most rows never are, and their actions would be half of what there is to draw.
  const [wasSwiped, setWasSwiped] = useState(false)
  const isEmpty = !conversation.lastMessageCreatedAt

  // Another row has been opened, or this one was recycled for another conversation.
  const isActive = activeConversationId === conversation.id
  useEffect(() => {
    if (isActive || !isSwiping.current) return
    isSwiping.current = false
    row.current?.close()
  }, [isActive])

  const toggleRead = () => {
    markRead(!read)
    row.current?.close()
  }
  const toggleMute = () => {
    setMuted(!muted)
    row.current?.close()
  }
  const muteAction = { name: muted ? 'unmute' : 'mute', label: muteContent[`${Boolean(muted)}`].label }
  const readAction = { name: read ? 'markUnread' : 'markRead', label: readContent[`${!read}`].label }

  const leftActions = (
    <View style={styles.actions}>
      {wasSwiped && (
        <>
          <SwipeableToggleButton
            toggled={!read}
            toggleContent={readContent}
            backgroundColor={tokens.fillColorInteractionSwipeDefault}
            disabled={isEmpty}
            loading={isMarking}
            onPress={toggleRead}
          />
          <SwipeableToggleButton
            toggled={Boolean(muted)}
            toggleContent={muteContent}
            backgroundColor={tokens.fillColorInteractionSwipeSecondary}
            loading={isMuting}
            onPress={toggleMute}
          />
        </>
      )}
    </View>
  )
  return (
    <SwipeRow
      ref={row}
      leftActions={leftActions}
      overshootFriction={phone() === 'ios' ? 8 : undefined}
      backStyle={{ backgroundColor: colors.surfaceColor090 }}
      faceStyle={{ backgroundColor: colors.conversationActionsBackground }}
      onBegin={() => {
        isSwiping.current = true
        setWasSwiped(true)
        setActiveConversationId(conversation.id)
      }}
      onClosed={() => {
        isSwiping.current = false
      }}
    >
      <PlatformPressable
        accessibilityRole="button"
        accessibilityActions={isEmpty ? [muteAction] : [muteAction, readAction]}
        onAccessibilityAction={({ nativeEvent: { actionName } }) => {
          if (actionName === muteAction.name) toggleMute()
          if (actionName === readAction.name) toggleRead()
        }}
        rippleBase={colors.conversationActionsBackground}
        onPress={() => !isSwiping.current && onPress()}
        style={style}
        {...props}
      />
    </SwipeRow>
  )
}

const styles = StyleSheet.create({ actions: { width: 240, flexDirection: 'row' } })
