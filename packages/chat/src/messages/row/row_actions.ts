import { Haptic } from '../../host/adapters'
import { useChatNavigation } from '../../routes/chat_routes'
import type { FileAttachment } from '../attachments/attachment'
import { isNewMessage, isReply, type Message, type ReactionCount } from '../message'
import { useConversationMessage } from '../message_reads'

export interface RowSetting {
  conversation_id: string
  canDeleteNonAuthoredMessages: boolean
  inReplyScreen: boolean
}

/** The sheets and the thread that a row leads to. */
export function useRowActions(
  message: Message,
  { conversation_id, canDeleteNonAuthoredMessages, inReplyScreen }: RowSetting,
) {
  const navigation = useChatNavigation()
  const root = useConversationMessage({ conversation_id, messageId: isReply(message) ? message.replyRootId : null })
  const reply_root_author_name = (isReply(message) ? root.message : message)?.author?.name
  const onMessage = { conversation_id, message_id: message.id }
  return {
    handleMessageLongPress(): void {
      // While it is on its way, nothing can be done with it.
      if (isNewMessage(message) && (message.pending || !message.error)) return
      Haptic.impactLight()
      navigation.navigate('MessageActions', {
        ...onMessage,
        canDeleteNonAuthoredMessages,
        inReplyScreen,
        reply_root_author_name,
      })
    },
    handleMessageAttachmentLongPress({ id, attributes }: FileAttachment): void {
      Haptic.impactLight()
      navigation.navigate('AttachmentActions', {
        conversation_id,
        attachmentId: id,
        attachmentContentType: attributes?.contentType ?? '',
        attachmentUrl: attributes?.url ?? '',
        canDeleteNonAuthoredMessages,
        myMessage: message.mine,
      })
    },
    handleReactionLongPress({ value }: ReactionCount): void {
      Haptic.impactLight()
      navigation.navigate('Reactions', { ...onMessage, reaction_value: value })
    },
    openThread: () =>
      navigation.navigate('ConversationReply', { conversation_id, reply_root_id: message.id, reply_root_author_name }),
  }
}
