/*
 * Decides how the chat's records are shown and which conversations a filter lets through. Much of
 * a conversation is worked out at the moment of asking, from its last message, its members and the
 * asker's own membership, so two people can get different answers about the same one. Without an
 * asker, the personal parts fall back to defaults or are left out. The table at the end ties these
 * functions to the names of the record types.
 */
import { Ask } from '../../frame/ask.ts'
import { type Attributes, refersTo, type StoredRecord } from '../../frame/record_store.ts'
import type { RecordType, View } from '../../frame/record_types.ts'
import { fullName } from '../people/index.ts'
import { appOf, badgeOf, chatGroupOf, graphIdOf, type Records } from './chat_groups.ts'
import {
  lastMessageOf,
  leadsConversation,
  membershipIn,
  membersOfConversation,
  sourcesOfConversation,
  unreadCountOf,
} from './conversation_records.ts'
import { messageType } from './message_records.ts'

/**
 * Takes no asker, so the result is the same for everybody. In a conversation without messages all
 * four values are null.
 */
export function lastMessageAttributes(records: Records, conversation: StoredRecord): Attributes {
  const message = lastMessageOf(records, conversation)
  const author = message && records.store.related(message, 'author')[0]
  // A deleted message shows this notice and not its text. A message with blank text falls through
  // to "Sent an attachment" below, and longer texts are cut after 140 characters.
  const text = message?.attributes['deleted_at'] ? 'Message deleted' : message?.attributes['text']
  return {
    last_message_author_id: author?.id ?? null,
    last_message_author_name: author ? fullName(author.attributes) : null,
    last_message_created_at: message?.attributes['created_at'] ?? null,
    last_message_text_preview: message ? String(text || 'Sent an attachment').slice(0, 140) : null,
  }
}

function conversationAttributes(conversation: StoredRecord, view: View): Attributes {
  const members = membersOfConversation(view, conversation)
  const others = members.filter((member) => member !== view.asker)
  // Undefined without an asker, which then gives "not muted" and 0 unread below.
  const own = view.asker && membershipIn(view, conversation, view.asker).attributes
  // How far the others have read. Members without a key are dropped and the rest sorted as texts,
  // so the last is the furthest that any one of them has read, not what all have read.
  const readByOthers = others.map(
    (other) => membershipIn(view, conversation, other).attributes['last_read_message_sort_key'],
  )
  return {
    ...lastMessageAttributes(view, conversation),
    preview_avatar_urls: others.slice(0, 4).map(({ attributes }) => attributes['avatar_url']),
    muted: own?.['muted'] ?? false,
    unread_count: own?.['unread_count'] ?? 0,
    latest_read_message_sort_key: readByOthers.filter(Boolean).sort().at(-1) ?? null,
    stream_channel: `messaging:${conversation.id}`,
  }
}

function abilityIn(conversation: StoredRecord, view: View): StoredRecord | undefined {
  if (!view.asker) return undefined
  const leader = leadsConversation(view, conversation, view.asker)
  // Leading a conversation gives every right here. Others can at most reply, and that ends when
  // replies are disabled, the same rule that the posting of messages applies.
  const attributes = {
    leader,
    can_update: leader,
    can_delete: leader,
    can_delete_non_authored_messages: leader,
    can_reply: leader || !conversation.attributes['replies_disabled'],
  }
  // The id names the conversation and the person, because the rights of two members differ.
  return view.store.add({ type: 'MemberAbility', id: `${conversation.id}-${view.asker.id}`, attributes })
}

/** The chat's filters take their value from a parameter beside them. */
const parameter = (view: View, name: string): string => (view instanceof Ask && view.url.searchParams.get(name)) || ''

/**
 * An empty conversation is hidden from everybody but the one who made it, until its first message.
 */
const isMineOrNotEmpty = (conversation: StoredRecord, view: View): boolean =>
  Boolean(lastMessageOf(view, conversation)) || refersTo(conversation.relationships['creator'], view.asker?.id ?? '')

const graphIdsOf = (conversation: StoredRecord, view: View) => sourcesOfConversation(view, conversation).map(graphIdOf)

const conversation: RecordType = {
  self: '/chat/v2/me/conversations/:id',
  attributes: conversationAttributes,
  relationships: {
    badges: (record, view) => sourcesOfConversation(view, record).map((source) => badgeOf(view, source)),
    groups: (record, view) => sourcesOfConversation(view, record).map((source) => chatGroupOf(view, source)),
    member_ability: abilityIn,
    // The asker's own membership, never that of another member.
    conversation_membership: (record, view) => view.asker && membershipIn(view, record, view.asker),
  },
  filters: {
    mine_or_not_empty: isMineOrNotEmpty,
    // It is enough that the group is one of the conversation's sources; there may be others.
    group: (record, view) =>
      isMineOrNotEmpty(record, view) && graphIdsOf(record, view).includes(parameter(view, 'group')),
    group_source_app_name(record, view) {
      // Put into lower case first, so that "Services" is replaced too. It is then compared as
      // "didivizo" with the app of each source.
      const app = parameter(view, 'group_source_app_name').toLowerCase().replace('services', 'didivizo')
      const isOfApp = (source: StoredRecord) => appOf(source).toLowerCase() === app
      return isMineOrNotEmpty(record, view) && sourcesOfConversation(view, record).some(isOfApp)
    },
    // Both sides are sorted, so the order of the ids doesn't matter: "7,3" finds a conversation of
    // 3 and 7, but not one of 3, 7 and 9. Unlike the filters above, this one also finds empty
    // conversations that somebody else has made.
    with_exact_groups: (record, view) =>
      graphIdsOf(record, view).sort().join() === parameter(view, 'gids').split(',').sort().join(),
  },
}

function personAttributes({ id, attributes }: StoredRecord, view: View): Attributes {
  // Unread messages are told to the person themselves; for anybody else the number is 0. A stored
  // unread_chat_count wins over counting, even if it is 0.
  const unread = id === view.asker?.id ? Number(attributes['unread_chat_count'] ?? unreadCountOf(view, view.asker)) : 0
  return {
    name: fullName(attributes),
    avatar: attributes['avatar_url'],
    can_chat: attributes['can_chat'] ?? true,
    can_chat_pending_age_check: attributes['can_chat_pending_age_check'] ?? attributes['can_chat'] ?? true,
    cvn_chat_enabled: true,
    age_qualification_status: attributes['age_qualification_status'] ?? 'qualified',
    unread_count: unread,
    unread_messages: unread > 0,
  }
}

/**
 * The keys are the types that records carry. A message's author is turned into a ChatPerson and so
 * gets personAttributes.
 */
export const recordTypes: Record<string, RecordType> = {
  Conversation: conversation,
  ChatGroup: { called: 'Group', self: '/chat/v2/me/groups/:id' },
  ChatMessage: messageType,
  ChatMember: { called: 'Member', longestPage: 1000 },
  ChatFeature: { called: 'Feature' },
  ChatPerson: { shows: 'Person', called: 'Person', attributes: personAttributes },
  ChatOrganization: {
    shows: 'Organization',
    called: 'Organization',
    // Passes on these three attributes and no others. Contact details that are not stored become
    // null, so the keys are present in the answer.
    attributes: ({ attributes: { name, contact_email = null, contact_phone_number = null } }) => ({
      name,
      contact_email,
      contact_phone_number,
    }),
  },
}
