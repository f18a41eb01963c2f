import { reloadMessages, timesOfLists } from '../messages/message_cache'
import { cachedConversation, isNewlyRead, readConversation } from '../service/conversations/conversation_record'

/** An edit, a reaction or a deletion leaves no mark on the record. Within moments there is hardly one. */
const LONG_GAP = 10_000

/**
 * For a channel that has just been joined: what was written since the first page's answer came by no event. The
 * conversation's record tells whether there is any, so a quiet conversation still reads its page once.
 */
export async function catchUp(conversationId: string): Promise<void> {
  const joinedAt = Date.now()
  const [{ listedUntil, readAt }] = await Promise.all([timesOfLists(conversationId), readConversation(conversationId)])
  // After a logout there is none, and nothing to catch up with.
  const conversation = cachedConversation(conversationId)
  const writtenUntil = Date.parse(conversation?.lastMessageCreatedAt ?? '')
  const mayHaveChanged = !isNewlyRead(conversationId) || writtenUntil > listedUntil || joinedAt - readAt > LONG_GAP
  if (conversation && mayHaveChanged) await reloadMessages(conversationId)
}
