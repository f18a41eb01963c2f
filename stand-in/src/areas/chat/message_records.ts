// How messages look, in answers and in events.
import { attributesOf } from '../../frame/presentation.ts'
import type { Attributes, StoredRecord } from '../../frame/record_store.ts'
import type { RecordType, View } from '../../frame/record_types.ts'
import { fullName } from '../people/index.ts'
import type { Records } from './chat_groups.ts'

/** By value: the ids of the people who gave it. */
export type Reactions = Record<string, string[]>

/**
 * A message without reactions gives a new empty object, so callers can read it without a check. A
 * change to that object would not reach the message.
 */
export const reactionsOf = ({ attributes }: StoredRecord) => (attributes['reactions'] ?? {}) as Reactions

export const attachmentsOf = ({ attributes }: StoredRecord) => (attributes['attachments'] ?? []) as Attributes[]

export const authorOf = ({ store }: Records, message: StoredRecord): StoredRecord | undefined =>
  store.related(message, 'author')[0]

/** A root is its own. */
export const rootOf = ({ store }: Records, message: StoredRecord): StoredRecord | undefined =>
  store.related(message, 'reply_root')[0]

/** Newest first. */
export const messagesOf = ({ store }: Records, conversation: StoredRecord): StoredRecord[] =>
  store.owned('ChatMessage', 'conversation', conversation).sort((a, b) => Number(a.id < b.id) - Number(a.id > b.id))

/**
 * Gives one count record for each value that somebody holds. A value whose list of people is empty
 * is left out.
 */
const reactionCounts = (message: StoredRecord, { store, asker }: View): StoredRecord[] =>
  Object.entries(reactionsOf(message))
    .filter(([, people]) => people.length > 0)
    .map(([value, author_ids]) => {
      // A number and not a boolean: 1 if the asker is among the people, else 0.
      const mine = Number(author_ids.includes(asker?.id ?? ''))
      const attributes = { value, count: author_ids.length, mine, message_id: message.id, author_ids }
      // The id joins message and value, so a heart on message M becomes "M/heart" and doesn't
      // clash with its other values.
      return store.add({ type: 'ReactionCount', id: `${message.id}/${value}`, attributes })
    })

export const messageType: RecordType = {
  called: 'Message',
  secret: ['reactions'],
  // The order of the spread matters: what the message stores replaces the defaults above it, while
  // "mine" comes last and is worked out anew for whoever asks. The comparison is by object and not
  // by id.
  attributes: (message, view) => ({
    text_edited_at: null,
    deleted_at: null,
    reply_count: 0,
    attachments: [],
    ...message.attributes,
    mine: authorOf(view, message) === view.asker,
  }),
  relationships: {
    // A copy under another type, so that the author is shown by the rules of ChatPerson while the
    // stored Person keeps its own type.
    author(message, view) {
      const author = authorOf(view, message)
      return author && { ...author, type: 'ChatPerson' }
    },
    reply_root: (message, view) => rootOf(view, message),
    reaction_counts: reactionCounts,
  },
  where: { id_lt: ({ id }, before) => id < before },
}

/**
 * Flattens a message for an event: its relationships become plain ids and names beside the
 * attributes. "mine" is taken out, because it holds for a single asker; author_id is there to
 * compare with instead.
 */
export function messagePayload(message: StoredRecord, view: View): Attributes {
  const { mine: _mine, ...attributes } = attributesOf(message, view)
  const author = authorOf(view, message)
  return {
    ...attributes,
    sort_key: message.id,
    author_id: author?.id,
    author_name: author && fullName(author.attributes),
    author_avatar: author && attributesOf(author, view)['avatar_url'],
    reply_root_id: rootOf(view, message)?.id ?? null,
  }
}
