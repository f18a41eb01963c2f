// New messages and edits that are on their way or have failed. They are the only copy of what the person wrote, so
// they lie apart from the pages, which every load replaces.

import { chatHost } from '../host/host'
import { localList } from '../service/cache/local_list'
import { convertAttachmentsForCreate } from './attachments_for_create'
import { pageKeyOf } from './conversation_context'
import { isNewMessage, type Message } from './message'
import { DRAFTS_KEY, NO_DRAFT, placeOfUnsent, withDraft } from './stored_drafts'

export interface Unsent {
  record: Message
  /** The thread on whose screen it was written. */
  replyRootId: string | null
}

export const unsentMessages = localList<Unsent>('unsentMessages')

export const findUnsent = (conversationId: string, id: string): Unsent | undefined =>
  unsentMessages.read(conversationId).find(({ record }) => record.id === id)

/** Should the app be closed meanwhile, a new message comes back as a draft. */
function storeUnsent(conversationId: string, record: Message, isOver: boolean): void {
  const { id, text, author, createdAt, attachmentsForCreate = [], replyRootId = null } = record
  if (!isNewMessage(record) || !author) return
  const pageKey = pageKeyOf({ conversationId, currentPageReplyRootId: replyRootId })
  const place = placeOfUnsent({ pageKey, personId: author.id }, id)
  const attachments = attachmentsForCreate.flatMap((one) =>
    one.type === 'MessageAttachment'
      ? [{ id: one.id, file: one.file, status: 'success' as const, uploadedAt: Date.parse(createdAt) }]
      : [],
  )
  chatHost().changeStoredValue(DRAFTS_KEY, (now) => withDraft(now, place, isOver ? NO_DRAFT : { text, attachments }))
}

export function keepUnsent(conversationId: string, unsent: Unsent): void {
  unsentMessages.change(conversationId, (all) => [
    ...all.filter(({ record }) => record.id !== unsent.record.id),
    unsent,
  ])
  storeUnsent(conversationId, unsent.record, false)
}

export function forgetUnsent(conversationId: string, record: Message): void {
  unsentMessages.change(conversationId, (all) => all.filter((one) => one.record.id !== record.id))
  storeUnsent(conversationId, record, true)
}

/** The person has deleted it: another try of a failed message must not send it. */
export function forgetUnsentAttachment(conversationId: string, attachmentId: string): void {
  for (const { record, replyRootId } of unsentMessages.read(conversationId)) {
    const { text, pending, attachmentsForCreate = [] } = record
    const left = attachmentsForCreate.filter(({ id }) => id !== attachmentId)
    if (pending || left.length === attachmentsForCreate.length) continue
    const changed = { ...record, attachments: convertAttachmentsForCreate(left), attachmentsForCreate: left }
    if (text || left.length > 0) keepUnsent(conversationId, { record: changed, replyRootId })
    else forgetUnsent(conversationId, record)
  }
}

/** The service has stored a message of the person's: the record that stood in for it goes, and no other. */
export function forgetStandIn(conversationId: string, stored: Message, key: string | null | undefined): void {
  const standIn = unsentMessages.read(conversationId).find(({ record }) => {
    return key ? record.idempotentKey === key : isNewMessage(record) && stored.text && record.text === stored.text
  })
  if (standIn) forgetUnsent(conversationId, standIn.record)
}

export function withUnsentEdit(stored: Message, unsent: Unsent[]): Message {
  const edit = unsent.find(({ record }) => record.id === stored.id)?.record
  return edit ? { ...stored, text: edit.text, pending: edit.pending, error: edit.error } : stored
}

export function withUnsent(stored: Message[], unsent: Unsent[], replyRootId: string | null): Message[] {
  const added = unsent.filter(
    (one) => one.replyRootId === replyRootId && !stored.some(({ id }) => id === one.record.id),
  )
  return [...added.map(({ record }) => record), ...stored.map((record) => withUnsentEdit(record, unsent))]
}
