import type { Optional } from 'brindo/primitives'
import { type ChatPersonRecord, currentPersonId, useChatCurrentPerson } from '../gate/current_person'
import { Haptic } from '../host/adapters'
import { announce, chatHost, showAlert } from '../host/host'
import { reloadConversation } from '../service/conversations/conversation_record'
import { useApiClient } from '../service/requests/api_client'
import type { Client } from '../service/requests/client'
import { isGone, isRefusal } from '../service/requests/response_error'
import { type AttachmentInput, convertAttachmentsForCreate } from './attachments_for_create'
import { startMessageCreationTracking } from './creation_tracking'
import { isNewMessage, type Message } from './message'
import {
  findListedMessage,
  insertMessage,
  laidOver,
  newestListedId,
  removeMessage,
  updateMessage,
} from './message_cache'
import { updateCacheWithMessage } from './message_events'
import { getMessageRequestArgs, getMessagesRequestArgs, messagePath } from './message_requests'
import { generateTempMessageId, insecureUUID } from './placeholder_ids'
import { storeAsTold, type Unsent } from './stored_unsent'
import {
  areUnsentShown,
  findArrived,
  findUnsent,
  forgetSent,
  forgetUnsent,
  keepUnsent,
  unsentIn,
} from './unsent_messages'

/** With a stored `message` it is an edit; with a failed one, another try. */
type Target = { conversationId: string } & Optional<{ message: Message; replyRootId: string | null }>

type Content = { text: string; attachments?: AttachmentInput[] | undefined }

type Sending = Target & Content & { client: Pick<Client, 'get' | 'post' | 'patch'>; currentPerson: ChatPersonRecord }

const optimisticallyCreateMessage = ({
  conversationId,
  message,
  text,
  attachments = [],
  currentPerson,
  replyRootId,
}: Sending): Message => ({
  type: 'Message',
  id: message?.id ?? generateTempMessageId(unsentIn(conversationId).map(({ record }) => record.id)),
  text,
  createdAt: new Date().toISOString(),
  mine: true,
  author: currentPerson,
  attachments: convertAttachmentsForCreate(attachments),
  attachmentsForCreate: attachments,
  replyCount: 0,
  replyRootId: replyRootId ?? null,
  pending: true,
  error: message?.error,
  idempotentKey: message?.idempotentKey ?? insecureUUID(),
  sentAfter: message?.sentAfter ?? newestListedId(conversationId),
})

const optimisticallyUpdateMessage = (message: Message, text: string): Message => ({ ...message, text, pending: true })

function request({ client, conversationId, text, attachments, replyRootId }: Sending, { id, idempotentKey }: Message) {
  const { url, data: shape } = getMessagesRequestArgs({ conversation_id: conversationId })
  const reply_root = replyRootId ? { id: replyRootId } : undefined
  const attributes = { text, attachments, reply_root, idempotent_key: idempotentKey }
  const data = { ...shape, data: { type: 'Message', attributes } }
  if (!idempotentKey) return client.patch<Message>({ url: messagePath(conversationId, id), data })
  startMessageCreationTracking(idempotentKey)
  return client.post<Message>({ url, data })
}

/** Who locks the phone after "Send" often loses only the answer. Then this tells what the message's event would have. */
async function lookFor(client: Pick<Client, 'get'>, conversation_id: string, unsent: Unsent): Promise<void> {
  const { record, replyRootId } = unsent
  if (isNewMessage(record)) {
    const list = getMessagesRequestArgs({ conversation_id, reply_root_id: replyRootId })
    const found = findArrived(conversation_id, unsent, (await client.get<Message[]>(list)).data)
    if (found) updateCacheWithMessage(conversation_id, found, 'message.created', record.idempotentKey)
  } else {
    const { data } = await client.get<Message>(getMessageRequestArgs({ conversation_id, messageId: record.id }))
    updateCacheWithMessage(conversation_id, data, 'message.updated')
  }
}

/** Shows the message at once. A failure shows on it, and only the person sends it again. */
export async function sendMessage(sending: Sending): Promise<void> {
  const { conversationId, message, text, replyRootId = null } = sending
  const edited = isNewMessage(message) ? undefined : message
  const record = edited ? optimisticallyUpdateMessage(edited, text) : optimisticallyCreateMessage(sending)
  keepUnsent(conversationId, { record, replyRootId })
  // Its event may have come first, a newer edit, or the logout.
  const isAwaited = () => findUnsent(conversationId, record.id)?.record === record
  const author = currentPersonId()
  const isAuthorHere = () => currentPersonId() === author
  // Who puts the phone away after "Send" may come back to another screen. An iPhone tells of the failure only then.
  let wasAway = false
  const stopListening = chatHost().onAppStateChange((state) => {
    wasAway ||= state !== 'active'
  })
  try {
    const { data: stored } = await request(sending, record)
    if (edited && isAuthorHere()) updateMessage(conversationId, edited.id, (current) => laidOver(stored, current))
    else if (isAwaited()) insertMessage(conversationId, stored)
    // After a logout only the storage still holds it.
    if (!edited || isAwaited()) forgetSent(conversationId, record, stored)
    if (isAuthorHere()) announce(edited ? 'Message changed' : 'Message sent')
  } catch (failure) {
    Haptic.notificationError()
    const error = (failure instanceof Error && failure.message) || 'Failed to send message'
    // Unless it was refused it may be stored all the same: by the same key the service knows it again.
    const isRefused = isRefusal(failure)
    const idempotentKey = isRefused ? undefined : record.idempotentKey
    if (edited && isGone(failure)) {
      forgetUnsent(conversationId, record)
      removeMessage(conversationId, record.id)
      if (isAuthorHere()) showAlert('Oops', 'This message was deleted before your changes were saved.')
    } else if (isAwaited()) {
      const textEditedAt = (findListedMessage(conversationId, record.id) ?? record).textEditedAt
      const failed = { record: { ...record, pending: false, error, idempotentKey, textEditedAt }, replyRootId }
      keepUnsent(conversationId, failed)
      // A corrected message may be far up, or in a thread.
      if (edited || wasAway || !areUnsentShown(conversationId)) {
        if (!isRefused) await lookFor(sending.client, conversationId, failed).catch(() => {})
        if (findUnsent(conversationId, record.id)?.record === failed.record)
          showAlert('Oops', `We were unable to ${edited ? 'update' : 'send'} this message. Please try again.`, [
            { text: 'OK', onPress: () => storeAsTold(conversationId, [record.id]) },
          ])
      } else announce('Failed to send')
    }
    // The person may have been taken out, or the others silenced, without the app hearing of it.
    if (isRefused) reloadConversation(conversationId)
  }
  stopListening()
}

export function useMessageCreateOrUpdate(target: Target) {
  const client = useApiClient().chat
  const currentPerson = useChatCurrentPerson()
  return {
    mutate: (content: Content) => void sendMessage({ ...target, ...content, client, currentPerson }),
    /** Of a failed message. A second press finds it on its way. */
    retry(id: string): void {
      const unsent = findUnsent(target.conversationId, id)
      if (!unsent || unsent.record.pending) return
      const { record: message, replyRootId } = unsent
      const content = { text: message.text, attachments: message.attachmentsForCreate }
      sendMessage({ ...target, ...content, message, replyRootId, client, currentPerson })
    },
  }
}
