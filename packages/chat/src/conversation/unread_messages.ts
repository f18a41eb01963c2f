import type { Message } from '../messages/message'
import type { Conversation } from '../service/conversations/conversation'

/** Marking reads the whole conversation, also what was written beside the thread that is open. */
export function showsAllUnread(conversation: Conversation, threadMessages: Message[]): boolean {
  const lastRead = conversation.conversationMembership?.lastReadMessageSortKey ?? ''
  const unread = threadMessages.filter(({ id, mine }) => !mine && id > lastRead)
  return unread.length >= conversation.unreadCount
}
