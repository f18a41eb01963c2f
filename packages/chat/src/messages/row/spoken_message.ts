import { date, getRelativeDateStatus, isLongAgo } from '../../text/dates'
import { chatPluralize } from '../../text/pluralize'
import { spokenText } from '../markup/simple_markdown'
import { isNewMessage, type Message } from '../message'
import { isShownReaction } from '../reactions/message_reaction'

export const DELETED_TEXT = 'Message deleted'

/** The name of a message. Of a deleted one it gives nothing away. */
export function spokenMessage(message: Message, { kind, time, replies }: Record<'kind' | 'time' | 'replies', string>) {
  const { author, text, deletedAt, attachments } = message
  const attached = !deletedAt && attachments?.length ? chatPluralize(attachments.length, 'attachment') : ''
  return [author?.name, kind, attached, deletedAt ? DELETED_TEXT : spokenText(text), time, replies].join(' ')
}

/** The days stand between the messages, where a list that begins at its end puts them after their own. */
export const spokenDay = (createdAt: string): string =>
  isLongAgo(createdAt) ? date(createdAt, { style: 'long', year: !getRelativeDateStatus(createdAt).isThisYear }) : ''

function spokenState(message: Message, isRead: boolean): string {
  const isNew = isNewMessage(message)
  if (message.pending) return isNew ? 'Sending' : 'Saving'
  if (message.error) return `Failed to ${isNew ? 'send' : 'edit'}`
  return isRead ? 'Read' : ''
}

/** What else is seen of a message: its day, what became of it, and who liked it. */
export function spokenDetails(message: Message, isRead: boolean): string {
  const day = spokenDay(message.createdAt)
  if (message.deletedAt) return day
  const reactions = (message.reactionCounts ?? [])
    .filter(isShownReaction)
    .map(({ value, count }) => `${count} ${value.replace('_', ' ')}`)
  const edited = message.textEditedAt ? 'Edited' : ''
  return [day, spokenState(message, isRead), edited, ...reactions].filter(Boolean).join(', ')
}
