// What can happen to a stored message. Each tells the conversation's channel.
import { type Attributes, refer, type StoredRecord } from '../../frame/record_store.ts'
import type { World } from '../../frame/world.ts'
import { conversationChannel, tell, tellOfConversation, tellOfMessage } from './events.ts'
import { messagesOf, reactionsOf, rootOf } from './message_records.ts'

/**
 * The change is made first, so the event shows the message with its new attributes.
 */
export function changeMessage(world: World, message: StoredRecord, attributes: Attributes): void {
  tellOfMessage(world, world.store.change(message, { attributes }), 'updated')
}

/** One of a thread keeps its place. */
export function deleteMessage(world: World, conversation: StoredRecord, message: StoredRecord): void {
  // A message that belongs to a thread is only marked with deleted_at and told as an update. Any
  // other is really removed.
  if (rootOf(world, message)) {
    changeMessage(world, message, { deleted_at: world.clock.now().toISOString() })
  } else {
    // Before the removal, as the channel is found through the message's conversation.
    tellOfMessage(world, message, 'destroyed')
    world.store.remove(message)
  }
  // Relies on messagesOf giving the newest first. If none is left, last_message becomes null
  // again.
  const [last] = messagesOf(world, conversation)
  world.store.change(conversation, { relationships: { last_message: last ? refer(last) : null } })
  tellOfConversation(world, conversation, 'updated')
}

interface Reacting {
  conversation: StoredRecord
  message: StoredRecord
  person: StoredRecord
  value: string
}

export function setReaction(
  world: World,
  { conversation, message, person, value }: Reacting,
  change: 'created' | 'destroyed',
): void {
  // The person is taken out first in either case, so reacting twice counts once: with 3 and 5
  // there, another reaction by 5 gives 3 and 5 again, and its removal leaves 3.
  const others = (reactionsOf(message)[value] ?? []).filter((id) => id !== person.id)
  const people = change === 'created' ? [...others, person.id] : others
  // Other values keep their people. When the last person leaves a value, it stays with an empty
  // list.
  world.store.change(message, { attributes: { reactions: { ...reactionsOf(message), [value]: people } } })
  tell(world, conversationChannel(conversation), `reaction.${change}`, {
    message_sort_key: message.id,
    value,
    count: people.length,
    author_id: person.id,
    reply_root_id: rootOf(world, message)?.id ?? null,
  })
}
