// What a conversation's channel tells of messages and reactions, in the shape of the cached records.
import type { Optional } from 'brindo/primitives'
import { camelCaseKeys } from '../service/requests/documents'
import type { Attachment } from './attachments/attachment'
import type { Message, ReactionCount } from './message'

export interface MessagePayload
  extends Optional<{
    deleted_at: string | null
    text_edited_at: string | null
    author_avatar: string | null
    attachments: unknown[] | null
    reply_count: number
    reply_root_id: string | null
    idempotent_key: string | null
  }> {
  sort_key: string
  text: string
  created_at: string
  author_id: string
  author_name: string
}

export interface ReactionPayload {
  message_sort_key: string
  value: string
  count: number
  author_id: string
}

type Heard<Payload> = { data: Payload; currentPersonId: string }

export type ReactionEvent = Heard<ReactionPayload> & { event: string }

export const transformMessageEventDataToMessageResource = ({
  data,
  currentPersonId,
}: Heard<MessagePayload>): Message => ({
  type: 'Message',
  id: data.sort_key,
  text: data.text,
  mine: data.author_id === currentPersonId,
  createdAt: data.created_at,
  deletedAt: data.deleted_at,
  textEditedAt: data.text_edited_at,
  author: { id: data.author_id, name: data.author_name, avatar: data.author_avatar },
  attachments: camelCaseKeys(data.attachments ?? []) as Attachment[],
  reactionCounts: [],
  replyCount: data.reply_count || 0,
  replyRootId: data.reply_root_id ?? null,
})

export function transformReactionEventDataToReactionCountResource({
  data: { message_sort_key: messageId, value, count, author_id },
  oldData,
  event,
  currentPersonId,
}: ReactionEvent & { oldData?: ReactionCount }): ReactionCount {
  const authors = new Set(oldData?.authorIds?.map(String))
  if (event === 'reaction.created') authors.add(author_id)
  if (event === 'reaction.destroyed') authors.delete(author_id)
  const mine = Number(authors.has(currentPersonId))
  return { id: `${messageId}/${value}`, value, count, mine, messageId, authorIds: [...authors] }
}

/** A value keeps its place, also with nobody left. */
export function withReaction(message: Message, heard: ReactionEvent): Message {
  const counts = message.reactionCounts ?? []
  const oldData = counts.find(({ value }) => value === heard.data.value)
  if (!oldData && heard.data.count === 0) return message
  const entry = transformReactionEventDataToReactionCountResource({ ...heard, ...(oldData && { oldData }) })
  return {
    ...message,
    reactionCounts: oldData ? counts.map((one) => (one === oldData ? entry : one)) : [...counts, entry],
  }
}
