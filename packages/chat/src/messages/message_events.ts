import type { Message } from './message'
import { findListedMessage, insertMessage, laidOver, removeMessage, updateMessage } from './message_cache'
import { type ReactionEvent, withReaction } from './message_payloads'
import { withPresses } from './reaction_toggle'
import { findUnsent, forgetStandIn, forgetUnsent } from './unsent_messages'

/** What an event of the conversation's channel says of one message. */
export function updateCacheWithMessage(
  conversationId: string,
  record: Message,
  event: string,
  idempotentKey?: string | null,
): void {
  if (!record.id) return
  if (event === 'message.created') {
    // By its text alone, an event that is heard twice would take two records.
    const mayHaveStandIn = record.mine && (idempotentKey || !findListedMessage(conversationId, record.id))
    if (mayHaveStandIn) forgetStandIn(conversationId, record, idempotentKey)
    insertMessage(conversationId, record)
  } else if (event === 'message.destroyed') {
    forgetUnsent(conversationId, record)
    removeMessage(conversationId, record.id)
  } else {
    // A correction may be stored although its answer was lost.
    if (findUnsent(conversationId, record.id)?.record.text === record.text) forgetUnsent(conversationId, record)
    updateMessage(conversationId, record.id, (current) => laidOver(record, current))
  }
}

export function updateCacheWithReaction(conversationId: string, heard: ReactionEvent): void {
  const id = heard.data.message_sort_key
  if (id) updateMessage(conversationId, id, (current) => withPresses(withReaction(current, heard)))
}
