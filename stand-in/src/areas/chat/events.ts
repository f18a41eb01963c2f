// What the chat tells on Vexo. An event holds one flat record.
import type { Attributes, StoredRecord } from '../../frame/record_store.ts'
import type { World } from '../../frame/world.ts'
import { addMessage, lastMessageOf, membersOfConversation, type NewMessage } from './conversation_records.ts'
import { messagePayload } from './message_records.ts'
import { lastMessageAttributes } from './record_types.ts'

/**
 * personRoutes builds its subscriptions with these same two functions, so a changed name reaches
 * both ends.
 */
export const personChannel = ({ id }: StoredRecord) => `chat.people.${id}`
export const conversationChannel = ({ id }: StoredRecord) => `chat.conversations.${id}`

/**
 * publish takes a function that is given an origin. These records don't depend on it, so the
 * argument is left out.
 */
export const tell = (world: World, channel: string, event: string, data: Attributes): void =>
  world.vexo.publish(channel, event, () => ({ data }))

/**
 * Carries no count, only whose count may have changed.
 */
export const tellUnreadCount = (world: World, person: StoredRecord): void =>
  tell(world, personChannel(person), 'STREAM_USER_UPDATED', { id: person.id })

/** To these people: all its members, without a word about it. */
export function tellOfConversation(
  world: World,
  conversation: StoredRecord,
  change: 'created' | 'updated' | 'destroyed',
  people = membersOfConversation(world, conversation),
): void {
  // Built once and sent to every channel. A conversation without messages has null for the key.
  const record = {
    id: conversation.id,
    ...conversation.attributes,
    ...lastMessageAttributes(world, conversation),
    last_message_idempotent_key: lastMessageOf(world, conversation)?.attributes['idempotent_key'] ?? null,
  }
  // A new conversation is announced only to people. Changes and removal go to the conversation's
  // own channel as well.
  const channels = [...people.map(personChannel), ...(change === 'created' ? [] : [conversationChannel(conversation)])]
  for (const channel of channels) tell(world, channel, `conversation.${change}`, record)
}

export function tellOfMessage(world: World, message: StoredRecord, change: 'created' | 'updated' | 'destroyed'): void {
  for (const channel of world.store.related(message, 'conversation').map(conversationChannel)) {
    // The payload is built inside the function because it depends on the origin for which the
    // message is viewed.
    world.vexo.publish(channel, `message.${change}`, (origin) => ({
      data: messagePayload(message, world.view(origin)),
    }))
  }
}

/** Adds a message and tells the conversation and the members' lists of it. */
export function sendMessage(world: World, given: NewMessage): StoredRecord {
  const { conversation } = given
  // Has to be asked before addMessage, which sets the last message and would make this false every
  // time.
  const isFirst = !lastMessageOf(world, conversation)
  const message = addMessage(world, given)
  tellOfMessage(world, message, 'created')
  // addMessage has raised the root's reply_count, which its readers have to see.
  if (given.root) tellOfMessage(world, given.root, 'updated')
  const members = membersOfConversation(world, conversation)
  // Until now only its maker knew of it.
  const [creator] = world.store.related(conversation, 'creator')
  // The creator is left out because createConversation has told them already.
  if (isFirst)
    tellOfConversation(
      world,
      conversation,
      'created',
      members.filter((member) => member !== creator),
    )
  // Goes to all members, the creator and the author included, since the last message in their
  // lists has changed.
  tellOfConversation(world, conversation, 'updated', members)
  for (const member of members) tellUnreadCount(world, member)
  return message
}
