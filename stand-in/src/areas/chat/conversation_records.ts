// Conversations, their messages, and what each member has read of them. Nothing here tells anybody: see `events.ts`.
import { Refusal } from '../../frame/answers.ts'
import type { Ask } from '../../frame/ask.ts'
import { type Attributes, refer, type StoredRecord } from '../../frame/record_store.ts'
import type { World } from '../../frame/world.ts'
import { leads, peopleOf, type Records, sourcesOf, unique } from './chat_groups.ts'
import { ulidAt } from './ulid.ts'

/**
 * Fields beyond those named here are allowed, and addConversation stores them as attributes of the
 * conversation.
 */
interface NewConversation extends Attributes {
  id?: string | undefined
  /** A group, or teams and perhaps a plan. Their people are its members. */
  sources: StoredRecord[]
  creator: StoredRecord
  title?: string
  created_at?: string
}

export function addConversation({ store, clock }: World, given: NewConversation): StoredRecord {
  // The order matters: the default id is made from created_at, which must have its value by then.
  // What is left in rest goes into the attributes, where it overrides the defaults.
  const { sources, creator, created_at = clock.now().toISOString(), id = ulidAt(new Date(created_at)), ...rest } = given
  // Brought to one form in UTC, because the list of conversations compares these times as text.
  const made = new Date(created_at).toISOString()
  return store.add({
    type: 'Conversation',
    id,
    church: creator.church,
    attributes: { title: 'Conversation', replies_disabled: false, created_at: made, updated_at: made, ...rest },
    relationships: { sources: sources.map(refer), creator: refer(creator), last_message: null },
  })
}

export const sourcesOfConversation = ({ store }: Records, conversation: StoredRecord) =>
  store.related(conversation, 'sources')

/** Children too, who can't chat. */
export const peopleOfConversation = (records: Records, conversation: StoredRecord): StoredRecord[] =>
  unique(sourcesOfConversation(records, conversation).flatMap((source) => peopleOf(records, source)))

/**
 * The people who can open the conversation and who are told of it. A plan among the sources adds
 * nobody.
 */
export const membersOfConversation = (records: Records, conversation: StoredRecord): StoredRecord[] =>
  peopleOfConversation(records, conversation).filter(({ attributes }) => !attributes['child'])

/**
 * Leading one of the sources is enough.
 */
export const leadsConversation = (records: Records, conversation: StoredRecord, person: StoredRecord): boolean =>
  sourcesOfConversation(records, conversation).some((source) => leads(records, source, person))

/**
 * Undefined as long as last_message is null, which is how sendMessage knows a first message.
 */
export const lastMessageOf = ({ store }: Records, conversation: StoredRecord): StoredRecord | undefined =>
  store.related(conversation, 'last_message')[0]

/**
 * Starts from the person's sources and keeps each conversation that has at least one of them.
 * Groups count only while their chat_enabled is set.
 */
export function conversationsOf(records: Records, person: StoredRecord): StoredRecord[] {
  // The set compares objects, not ids, so this relies on the store giving the same object for the
  // same record each time.
  const own = new Set(sourcesOf(records, person))
  const isOwn = (conversation: StoredRecord) =>
    sourcesOfConversation(records, conversation).some((source) => own.has(source))
  return person.attributes['child'] ? [] : records.store.all('Conversation', person.church).filter(isOwn)
}

/** The conversation that the path names, or a 404 or 403 answer. */
export function myConversation(ask: Ask): StoredRecord {
  const { person } = ask
  const conversation = ask.find('Conversation')
  // Also compares objects. A child is refused here, as membersOfConversation leaves children out.
  if (!membersOfConversation(ask, conversation).includes(person))
    throw new Refusal(403, 'You are not in this conversation')
  return conversation
}

/** What one person has read of a conversation, and whether they have muted it. */
export function membershipIn({ store }: Records, conversation: StoredRecord, person: StoredRecord): StoredRecord {
  // One record for each pair of conversation and person, found again by the id that joins both.
  const named = { type: 'ConversationMembership', id: `${conversation.id}-${person.id}` }
  const attributes = { muted: false, unread_count: 0, last_read_message_sort_key: null }
  // Made at the first request, so callers needn't create it when somebody joins a group. An
  // existing one is returned as it is, with its mute and its count.
  return store.find(named.type, named.id) ?? store.add({ ...named, church: conversation.church, attributes })
}

export function markRead(records: Records, conversation: StoredRecord, person: StoredRecord): void {
  // The id of the last message serves as the sort key. Without messages it is null.
  const attributes = { unread_count: 0, last_read_message_sort_key: lastMessageOf(records, conversation)?.id ?? null }
  records.store.change(membershipIn(records, conversation, person), { attributes })
}

/** What is muted doesn't count. */
export const unreadCountOf = (records: Records, person: StoredRecord): number =>
  conversationsOf(records, person)
    .map((conversation) => membershipIn(records, conversation, person).attributes)
    .reduce((sum, { muted, unread_count }) => sum + (muted ? 0 : Number(unread_count)), 0)

/**
 * As with a new conversation, other fields such as attachments end up in the message's attributes.
 */
export interface NewMessage extends Attributes {
  conversation: StoredRecord
  author: StoredRecord
  text?: string
  /** The message that it answers. */
  root?: StoredRecord | undefined
  created_at?: string
}

/** Becomes the conversation's last message, so add the oldest first. It is unread for all but its author. */
export function addMessage(world: World, given: NewMessage): StoredRecord {
  // The records are taken out here so that they become relationships and not attributes.
  const { conversation, author, root, created_at = world.clock.now().toISOString(), ...attributes } = given
  const made = new Date(created_at)
  const message = world.store.add({
    type: 'ChatMessage',
    id: ulidAt(made),
    church: conversation.church,
    attributes: { text: 'Hello', created_at: made.toISOString(), ...attributes },
    relationships: { conversation: refer(conversation), author: refer(author), reply_root: root ? refer(root) : null },
  })
  if (root) {
    // The first answer finds no count and makes it 1.
    const reply_count = Number(root.attributes['reply_count'] ?? 0) + 1
    // From its first answer on the root refers to itself, so it carries the same reply_root as its
    // answers.
    world.store.change(root, { attributes: { reply_count }, relationships: { reply_root: refer(root) } })
  }
  // Must come before markRead below, which takes the last message as the one read.
  world.store.change(conversation, {
    attributes: { updated_at: made.toISOString() },
    relationships: { last_message: refer(message) },
  })
  // Counts for the author too, which markRead then undoes: with 3 unread before, the others have 4
  // and the author goes from 4 to 0.
  for (const member of membersOfConversation(world, conversation)) {
    const state = membershipIn(world, conversation, member).attributes
    // Written straight into the attributes that membershipIn hands back, without store.change, so
    // it relies on these being the stored ones.
    state['unread_count'] = Number(state['unread_count']) + 1
  }
  markRead(world, conversation, author)
  return message
}
