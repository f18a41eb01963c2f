import { memo } from 'react'
import { StyleSheet, View, type ViewProps } from 'react-native'
import { Avatar } from '../../display/avatars/avatar'
import { Text } from '../../display/text'
import { useChatNavigation } from '../../routes/chat_routes'
import { chatPluralize } from '../../text/pluralize'
import { platformFontWeightMedium } from '../../theme/constants'
import { useScalableNumberOfLines } from '../../theme/font_scale'
import { useChatTheme } from '../../theme/theme_context'
import type { ReplyShadowItem } from '../grouping'
import type { Message } from '../message'
import { useConversationMessage } from '../message_reads'
import { useLiveRelativeTime } from '../row/live_relative_time'
import { PressableMessageRow, rowStyles, useBubbleHeight, useMessageStyles } from '../row/row_layout'
import { DELETED_TEXT, spokenDay, spokenMessage } from '../row/spoken_message'
import { MessageAttachmentImagery } from './attachment_imagery'
import { MyReplyConnector, TheirReplyConnector } from './reply_connectors'

type ShadowProps = ReplyShadowItem & { conversation_id: string }

/** A small copy of a thread's root, which leads into the thread. */
export const ReplyShadowMessage = memo(function ReplyShadowMessage(item: ShadowProps) {
  const { message, isError, isGone } = useConversationMessage(item)
  if (message) return <ShadowMessageContent root={message} item={item} />
  if (isGone) return <View style={rowStyles.row}>{fallback(DELETED_TEXT)}</View>
  return <UnreadShadowMessage {...item} text={isError ? 'Failed to load' : 'Loading...'} />
})

const fallback = (text: string) => (
  <View style={[rowStyles.content, styles.content]}>
    <Outline mine={false} text={text} />
  </View>
)

/** Its thread can be opened all the same. */
function UnreadShadowMessage({ conversation_id, messageId, text }: ShadowProps & { text: string }) {
  const navigation = useChatNavigation()
  return (
    <PressableMessageRow
      mine={false}
      accessibilityRole="link"
      accessibilityHint="Navigate to reply screen for this message"
      onPress={() => navigation.navigate('ConversationReply', { conversation_id, reply_root_id: messageId })}
    >
      {fallback(text)}
    </PressableMessageRow>
  )
}

function ShadowMessageContent({ root, item }: { root: Message; item: ShadowProps }) {
  const { mine, author, deletedAt } = root
  const navigation = useChatNavigation()
  const color = useChatTheme().colors.interaction
  const { line } = useMessageStyles(mine)
  const time = useLiveRelativeTime(root.createdAt)
  const [messageBubbleHeight, measureBubble] = useBubbleHeight()
  // None as long as the first has not been sent.
  const replies = root.replyCount ? chatPluralize(root.replyCount, 'reply') : ''
  const thread = {
    conversation_id: item.conversation_id,
    reply_root_id: item.messageId,
    reply_root_author_name: author?.name,
  }
  return (
    <PressableMessageRow
      mine={mine}
      accessibilityRole="link"
      accessibilityLabel={spokenMessage(root, { kind: 'Reply Preview', time, replies })}
      accessibilityValue={{ text: spokenDay(root.createdAt) }}
      accessibilityHint="Navigate to reply screen for this message"
      onPress={() => navigation.navigate('ConversationReply', thread)}
    >
      {!mine && (
        <View style={rowStyles.authorColumn}>
          <Avatar
            size="xs"
            sourceUri={author?.avatar}
            showFallback={Boolean(deletedAt)}
            fallbackIconName={deletedAt ? 'publishing.trash' : 'general.person'}
            maxFontSizeMultiplier={1}
            style={[rowStyles.avatar, !deletedAt && styles.dimmed]}
          />
          <TheirReplyConnector message={item} messageBubbleHeight={messageBubbleHeight} />
        </View>
      )}
      <View style={[rowStyles.content, styles.content]}>
        <Outline mine={mine} text={deletedAt ? DELETED_TEXT : root.text} onLayout={measureBubble}>
          {!deletedAt && <MessageAttachmentImagery attachment={root.attachments?.[0]} />}
        </Outline>
        {!!replies && (
          <View style={line}>
            <Text variant="footnote" style={{ color, fontWeight: platformFontWeightMedium }}>
              {replies}
            </Text>
          </View>
        )}
      </View>
      {mine && <MyReplyConnector message={item} messageBubbleHeight={messageBubbleHeight} />}
    </PressableMessageRow>
  )
}

function Outline({ mine, text, children, ...props }: ViewProps & { mine: boolean; text: string }) {
  const { borderColorDefaultBase: borderColor, textColorDefaultPlaceholder: color } = useChatTheme().colors
  const { bubble } = useMessageStyles(mine)
  const lines = useScalableNumberOfLines(2)
  return (
    <View {...props} style={[bubble, rowStyles.inset, styles.outline, { borderColor }]}>
      {children}
      {!!text && (
        <Text variant="footnote" numberOfLines={lines} style={{ color, flexShrink: 1 }}>
          {text}
        </Text>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  content: { marginBottom: 12 },
  outline: { flexDirection: 'row', alignItems: 'center', gap: 8, borderWidth: 1 },
  dimmed: { opacity: 0.5 },
})
