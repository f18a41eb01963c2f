import { memo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Avatar } from '../../display/avatars/avatar'
import { TextButton } from '../../display/buttons/text_button'
import ChatErrorBoundary from '../../display/error_boundary'
import { pressableGroupRole } from '../../display/roles'
import { Text } from '../../display/text'
import { chatPluralize } from '../../text/pluralize'
import { platformFontWeightMedium } from '../../theme/constants'
import { useInteractionGhostBackgroundColor } from '../../theme/derived_colors'
import { useChatTheme } from '../../theme/theme_context'
import { MessageAttachments } from '../attachments/message_attachments'
import type { MessageItem } from '../grouping'
import { InnerActionsContext, useInnerActions } from '../inner_actions'
import { MessageMarkdown } from '../markup/message_markdown'
import { isReply, isThreadRoot } from '../message'
import { isShownReaction, MessageReaction } from '../reactions/message_reaction'
import { MyReplyConnector, TheirReplyConnector } from '../threads/reply_connectors'
import { useLiveRelativeTime } from './live_relative_time'
import { MessageMeta } from './message_meta'
import { type RowSetting, useRowActions } from './row_actions'
import { PressableMessageRow, rowStyles, useBubbleHeight, useMessageStyles } from './row_layout'
import { DELETED_TEXT, spokenDetails, spokenMessage } from './spoken_message'

type MessageRowProps = MessageItem & RowSetting & { repliesEnabled: boolean; isRead: boolean }

const threadAction = { name: 'navigateToReplies', label: 'Navigate to replies' }
const sheetAction = { name: 'messageActions', label: 'Message actions' }

/** Takes the item's fields one by one, so that it is drawn again only when one of them changes. */
export const MessageRow = memo(function MessageRow(message: MessageRowProps) {
  const { conversation_id, mine, author, text, createdAt, renderAuthor, repliesEnabled } = message
  const { colors } = useChatTheme()
  const ghost = useInteractionGhostBackgroundColor()
  const { bubble, line } = useMessageStyles(mine)
  const actions = useRowActions(message, message)
  const time = useLiveRelativeTime(createdAt)
  const [bubbleHeight, measureBubble] = useBubbleHeight(message.threadPosition !== null)
  const [wasTapped, setWasTapped] = useState(false)
  const { offer, innerActions, actOn } = useInnerActions()

  const isDeleted = Boolean(message.deletedAt)
  const isRoot = isThreadRoot(message)
  const replies = isRoot ? chatPluralize(message.replyCount ?? 0, 'reply') : ''
  const reactions = (!isDeleted && message.reactionCounts?.filter(isShownReaction)) || []
  const showsMeta =
    !isDeleted && Boolean(wasTapped || message.myLatestInConversation || message.pending || message.error)
  const showsReplyLink = isRoot && repliesEnabled && !message.inReplyScreen
  const hasLineBelow = reactions.length > 0 || showsMeta || showsReplyLink
  const marginBottom = message.lastInGroup || message.nextIsReplyShadowMessage ? 16 : hasLineBelow ? 8 : 4
  const connector = { message, messageBubbleHeight: bubbleHeight }

  return (
    <PressableMessageRow
      mine={mine}
      {...pressableGroupRole}
      accessibilityLabel={spokenMessage(message, {
        kind: repliesEnabled && isReply(message) ? 'Reply' : '',
        time,
        replies,
      })}
      accessibilityValue={{ text: spokenDetails(message, message.isRead) }}
      accessibilityHint="Long press to view message actions like reacting and copying."
      // Not `disabled`: in a browser that would reach the link to the thread too.
      accessibilityState={{ disabled: isDeleted }}
      {...(!isDeleted && { onPress: () => setWasTapped(!wasTapped), onLongPress: actions.handleMessageLongPress })}
      accessibilityActions={[...(isRoot ? [threadAction] : []), ...(isDeleted ? [] : [sheetAction]), ...innerActions]}
      onAccessibilityAction={(event) => {
        const { actionName } = event.nativeEvent
        if (actionName === threadAction.name) actions.openThread()
        else if (actionName === sheetAction.name) actions.handleMessageLongPress()
        else actOn(event)
      }}
    >
      <InnerActionsContext value={offer}>
        {!mine && (
          <View style={rowStyles.authorColumn}>
            {renderAuthor && (
              <Avatar
                size="md"
                sourceUri={author?.avatar}
                showFallback={isDeleted}
                fallbackIconName={isDeleted ? 'publishing.trash' : 'general.person'}
                maxFontSizeMultiplier={1}
                minFontSizeMultiplier={1}
                style={rowStyles.avatar}
              />
            )}
            {repliesEnabled && <TheirReplyConnector {...connector} />}
          </View>
        )}
        <View style={[rowStyles.content, { marginBottom }]}>
          {renderAuthor && !isDeleted && (
            <Text variant="footnote" style={styles.name}>
              {author?.name}
            </Text>
          )}
          <View
            onLayout={measureBubble}
            style={[bubble, { backgroundColor: mine ? ghost : colors.fillColorNeutral070 }]}
          >
            {isDeleted ? (
              <Text style={[rowStyles.inset, styles.deleted, { color: colors.textColorDefaultSecondary }]}>
                {DELETED_TEXT}
              </Text>
            ) : (
              <>
                <ChatErrorBoundary>
                  <MessageAttachments
                    attachments={message.attachments}
                    metaProps={{ authorName: author?.name, createdAt }}
                    onMessageAttachmentLongPress={actions.handleMessageAttachmentLongPress}
                    onMessageLongPress={actions.handleMessageLongPress}
                  />
                </ChatErrorBoundary>
                {!!text && (
                  <View style={rowStyles.inset}>
                    <MessageMarkdown text={text} />
                  </View>
                )}
              </>
            )}
          </View>
          {showsReplyLink && (
            <View style={line}>
              <TextButton
                variant="footnote"
                accessibilityRole="link"
                accessibilityHint="Navigates to reply screen for this message"
                onPress={actions.openThread}
              >
                {replies}
              </TextButton>
            </View>
          )}
          {reactions.length > 0 && (
            <View style={line}>
              {reactions.map((reaction) => (
                <MessageReaction
                  key={reaction.value}
                  reaction={reaction}
                  message={message}
                  conversationId={conversation_id}
                  onLongPress={actions.handleReactionLongPress}
                />
              ))}
            </View>
          )}
          {showsMeta && (
            <View style={line}>
              <MessageMeta message={message} conversationId={conversation_id} time={time} isRead={message.isRead} />
            </View>
          )}
        </View>
        {mine && repliesEnabled && <MyReplyConnector {...connector} />}
      </InnerActionsContext>
    </PressableMessageRow>
  )
})

const styles = StyleSheet.create({ name: { fontWeight: platformFontWeightMedium }, deleted: { fontStyle: 'italic' } })
