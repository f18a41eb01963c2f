// New messages and edits that are on their way or have failed. They are the only copy of what the person wrote, so
// they lie apart from the pages, which every load replaces.
import { queryOptions, useSuspenseQuery } from '@tanstack/react-query'
import { useChatCurrentPerson } from '../gate/current_person'
import { chatHost } from '../host/host'
import { localList } from '../service/cache/local_list'
import { chatQueryClient } from '../service/cache/query_client'
import { type AttachmentInput, convertAttachmentsForCreate } from './attachments_for_create'
import { isSameMessage } from './broken_off'
import { editTime, isNewMessage, isReply, isTemporaryMessageId, type Message } from './message'
import { readStoredUnsent, removeStoredUnsent, storeUnsent, type Unsent } from './stored_unsent'

const NAME = 'unsentMessages'

// They lie in the cache, so they go when the person does.
chatQueryClient.setQueryDefaults([NAME], { gcTime: Number.POSITIVE_INFINITY, structuralSharing: false })

const unsentQuery = (conversationId: string, personId = '') =>
  queryOptions({
    queryKey: [NAME, conversationId],
    queryFn: () => readStoredUnsent(conversationId, personId),
    staleTime: Number.POSITIVE_INFINITY,
  })

/** Also what the app was closed over. */
export const useUnsent = (conversationId: string): Unsent[] =>
  useSuspenseQuery(unsentQuery(conversationId, useChatCurrentPerson().id)).data

export const unsentIn = (conversationId: string): Unsent[] =>
  chatQueryClient.getQueryData(unsentQuery(conversationId).queryKey) ?? []

export const findUnsent = (conversationId: string, id: string): Unsent | undefined =>
  unsentIn(conversationId).find(({ record }) => record.id === id)

/** Whether a screen of the conversation is there to tell of a failure. */
export const areUnsentShown = (conversationId: string): boolean =>
  Boolean(
    chatQueryClient
      .getQueryCache()
      .find({ queryKey: [NAME, conversationId] })
      ?.isActive(),
  )

function replaceUnsent(conversationId: string, { id }: Message, next: Unsent[]): void {
  const others = unsentIn(conversationId).filter(({ record }) => record.id !== id)
  chatQueryClient.setQueryData(unsentQuery(conversationId).queryKey, [...others, ...next])
}

export function keepUnsent(conversationId: string, unsent: Unsent): void {
  replaceUnsent(conversationId, unsent.record, [unsent])
  storeUnsent(conversationId, unsent)
}

export function forgetUnsent(conversationId: string, record: Message): void {
  if (findUnsent(conversationId, record.id)) replaceUnsent(conversationId, record, [])
  removeStoredUnsent(conversationId, record)
  deleteCopies(record.attachmentsForCreate)
}

function deleteCopies(attachments: AttachmentInput[] = []): void {
  for (const attachment of attachments) {
    if (attachment.type === 'MessageAttachment') chatHost().deleteFile(attachment.file.uri)
  }
}

/** By conversation: those that have arrived, and what stood in for them. None of them stands for two equal ones. */
const arrived = localList<{ id: string; standInId: string }>('arrivedMessages')

export function forgetSent(conversationId: string, record: Message, stored: Message): void {
  arrived.change(conversationId, (all) => [...all, { id: stored.id, standInId: record.id }])
  forgetUnsent(conversationId, record)
}

/** A message that arrives stays the same row: the person may be looking at its picture. */
export function rowKeysOf(conversationId: string): (id: string) => string {
  const sent = arrived.read(conversationId).filter(({ standInId }) => isTemporaryMessageId(standInId))
  // No two rows may have one key: of two equal messages, an event can take the stand-in of the other.
  const ids = new Map(sent.map(({ id, standInId }) => [standInId, id]))
  const standIns = new Map([...ids].map(([standInId, id]) => [id, standInId]))
  return (id) => standIns.get(id) ?? id
}

/** The person has deleted it: another try of a failed message must not send it. */
export function forgetUnsentAttachment(conversationId: string, attachmentId: string): void {
  for (const { record, replyRootId } of unsentIn(conversationId)) {
    const { text, pending, attachmentsForCreate = [] } = record
    const left = attachmentsForCreate.filter(({ id }) => id !== attachmentId)
    if (pending || left.length === attachmentsForCreate.length) continue
    const changed = { ...record, attachments: convertAttachmentsForCreate(left), attachmentsForCreate: left }
    if (text || left.length > 0) {
      keepUnsent(conversationId, { record: changed, replyRootId })
      deleteCopies(attachmentsForCreate.filter((one) => !left.includes(one)))
    } else forgetUnsent(conversationId, record)
  }
}

/** The service has stored a message of the person's: the record that stood in for it goes, and no other. */
export function forgetStandIn(conversationId: string, stored: Message, key: string | null | undefined): void {
  const standIn = unsentIn(conversationId).find(({ record }) =>
    key
      ? record.idempotentKey === key
      : isNewMessage(record) && record.pending && stored.text && record.text === stored.text,
  )
  if (standIn) forgetSent(conversationId, standIn.record, stored)
}

/** Only its answer was lost: after a refusal it has no key. */
function isCopyOf({ record, replyRootId }: Unsent, stored: Message): boolean {
  return (
    !record.pending &&
    Boolean(record.idempotentKey) &&
    isSameMessage(record, stored) &&
    (isReply(stored) ? stored.replyRootId : null) === replyRootId
  )
}

export function findArrived(conversationId: string, one: Unsent, stored: Message[]): Message | undefined {
  const known = arrived.read(conversationId).map(({ id }) => id)
  return stored.find((record) => isCopyOf(one, record) && !known.includes(record.id))
}

/** What a list that was read holds needn't be sent again. */
export function forgetArrived(conversationId: string, unsent: Unsent[], stored: Message[]): void {
  for (const one of unsent) {
    const found = findArrived(conversationId, one, stored)
    if (found) forgetSent(conversationId, one.record, found)
  }
}

/** A failed one has got through all the same, or was followed by another one on another phone. */
const isOvertaken = (edit: Message, stored: Message): boolean =>
  !edit.pending && (edit.text === stored.text || editTime(edit) < editTime(stored))

export function withUnsentEdit(stored: Message, unsent: Unsent[]): Message {
  const edit = unsent.find(({ record }) => record.id === stored.id)?.record
  if (!edit || isOvertaken(edit, stored)) return stored
  return { ...stored, text: edit.text, pending: edit.pending, error: edit.error }
}

/** A failed answer shows in the main list too: nothing else may lead to its thread. */
export function withUnsent(stored: Message[], unsent: Unsent[], page: string | null): Message[] {
  const added = unsent.filter(
    ({ record, replyRootId }) =>
      isNewMessage(record) && (replyRootId === page || (page === null && record.error !== undefined)),
  )
  return [...added.map(({ record }) => record), ...stored.map((record) => withUnsentEdit(record, unsent))]
}
