import type { Optional } from 'brindo/primitives'
import type { Attachment } from './attachments/attachment'
import type { AttachmentInput } from './attachments_for_create'

export interface ReactionCount {
  id: string
  value: string
  count: number
  /** 1 or 0. */
  mine: number
  messageId: string
  authorIds: string[]
}

/** What only this phone knows of a message that it hasn't got through yet. */
type OnItsWay = Optional<{
  pending: boolean
  /** Stays while it is sent again. */
  error: string
  attachmentsForCreate: AttachmentInput[]
  idempotentKey: string
  /** The newest message that was known when it was first sent. */
  sentAfter: string
}>

export interface Message extends OnItsWay {
  type: 'Message'
  /** As texts, ids sort by their time. */
  id: string
  text: string
  mine: boolean
  createdAt: string
  textEditedAt?: string | null | undefined
  deletedAt?: string | null | undefined
  author?: { id: string; name: string; avatar?: string | null | undefined } | null | undefined
  attachments?: Attachment[] | null | undefined
  reactionCounts?: ReactionCount[] | undefined
  replyCount: number
  /** A thread's root holds its own id. */
  replyRootId?: string | null | undefined
}

export const isTemporaryMessageId = (id: string | undefined): boolean => id?.endsWith('-temp') ?? false

/** One that the service doesn't know yet. */
export const isNewMessage = (message?: Pick<Message, 'id'> | null): boolean =>
  !message?.id || isTemporaryMessageId(message.id)

export const isThreadRoot = ({ id, replyRootId }: Message): boolean => replyRootId === id

/** In whole seconds: events and answers may write the same time differently. */
export const editTime = ({ textEditedAt }: Message): number => Math.floor(Date.parse(textEditedAt ?? '') / 1000) || 0

export const isReply = ({ id, replyRootId }: Message): boolean => Boolean(replyRootId) && replyRootId !== id

/**
 * Newest first, and before them what the service doesn't hold yet: whatever others write meanwhile, the person sees that
 * it wasn't sent. A deleted message stays only where a thread would fall apart without it.
 */
export const shownMessages = (records: Message[]): Message[] =>
  records
    .filter(({ deletedAt, replyRootId }) => !deletedAt || replyRootId)
    .filter(({ text, attachments }) => text || attachments?.length)
    .sort((a, b) => Number(isNewMessage(b)) - Number(isNewMessage(a)) || Number(a.id < b.id) - Number(a.id > b.id))
