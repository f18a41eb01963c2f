// The list of conversations, and what a person does to its rows.
import type { Routes } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import type { Attributes, StoredRecord } from '../../frame/record_store.ts'
import { conversationsOf, lastMessageOf, markRead, membershipIn, myConversation } from './conversation_records.ts'
import { conversationChannel, personChannel, tell, tellOfConversation, tellUnreadCount } from './events.ts'

/** "-last_message": those without messages first, then the newest. */
function byLastMessage(ask: Ask, conversations: StoredRecord[]): StoredRecord[] {
  // Message ids are ULIDs, which begin with a digit from 0 to 7, so a text that begins with "Z"
  // ranks above them all. Conversations without messages are ordered among themselves by
  // created_at.
  const rank = (one: StoredRecord) => lastMessageOf(ask, one)?.id ?? `Z${one.attributes['created_at']}`
  // A lower rank for a gives 1 and puts b first, so the highest comes first. Equal ranks give 0
  // and keep their order.
  return conversations.toSorted((a, b) => Number(rank(a) < rank(b)) - Number(rank(a) > rank(b)))
}

/**
 * Called once for each route with the attributes to set. The function that it returns handles the
 * requests.
 */
const changingMembership = (attributes: Attributes) => (ask: Ask) => {
  const conversation = myConversation(ask)
  ask.store.change(membershipIn(ask, conversation, ask.person), { attributes })
  tellUnreadCount(ask.world, ask.person)
  return ask.show(conversation)
}

function markConversationRead(ask: Ask) {
  const { world, person } = ask
  const conversation = myConversation(ask)
  // Comes before the events, so that whoever reacts to them finds the count already at 0.
  markRead(ask, conversation, person)
  const latest_read_message_sort_key = lastMessageOf(ask, conversation)?.id
  // The conversation's channel learns how far somebody has read, the person's own channel below
  // which conversation it was.
  tell(world, conversationChannel(conversation), 'conversation.read', { latest_read_message_sort_key })
  // Names only the reader, as the other members' lists don't change.
  tellOfConversation(world, conversation, 'updated', [person])
  tell(world, personChannel(person), 'conversation.read', { id: conversation.id })
  tellUnreadCount(world, person)
  return ask.show(conversation)
}

export function conversationRoutes(on: Routes): void {
  const one = '/chat/v2/me/conversations/:id'
  on.get('/chat/v2/me/conversations', (ask) => ask.list(byLastMessage(ask, conversationsOf(ask, ask.person))))
  on.get(one, (ask) => ask.show(myConversation(ask)))
  on.post(`${one}/mark_read`, markConversationRead)
  // Sets the count to 1 whatever it was, and leaves the key of the last read message alone.
  on.post(`${one}/mark_unread`, changingMembership({ unread_count: 1 }))
  on.post(`${one}/mute`, changingMembership({ muted: true }))
  on.post(`${one}/unmute`, changingMembership({ muted: false }))
  on.post('/chat/v2/me/mark_all_read', (ask) => {
    // Marks them without an event for each one. The single event after the loop stands for all.
    for (const conversation of conversationsOf(ask, ask.person)) markRead(ask, conversation, ask.person)
    tellUnreadCount(ask.world, ask.person)
    return undefined
  })
}
