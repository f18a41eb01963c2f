import { reloadMessages, timesOfLists } from '../messages/message_cache'
import { chatQueryClient } from '../service/cache/query_client'
import { cachedConversation, getConversationQueryKey } from '../service/conversations/conversation_record'

/** An edit, a reaction or a deletion leaves no mark on the record. Within moments there is hardly one. */
const LONG_GAP = 10_000

/**
 * For a channel that has just been joined: what was written since the first page's answer came by no event. The
 * conversation's record tells whether there is any, so a quiet conversation still reads its page once.
 */
export async function catchUp(conversationId: string): Promise<void> {
  const joinedAt = Date.now()
  const queryKey = getConversationQueryKey(conversationId)
  // A read that runs already may have been answered before.
  const running = chatQueryClient
    .getQueryCache()
    .find({ queryKey })
    ?.promise?.catch(() => {})
  const [{ listedUntil, readAt }] = await Promise.all([timesOfLists(conversationId), running])
  // A logout has emptied the cache, or the screen shows its failure.
  if (!cachedConversation(conversationId)) return
  await chatQueryClient.refetchQueries({ queryKey })
  const writtenUntil = Date.parse(cachedConversation(conversationId)?.lastMessageCreatedAt ?? '')
  if (writtenUntil > listedUntil || joinedAt - readAt > LONG_GAP) await reloadMessages(conversationId)
}
