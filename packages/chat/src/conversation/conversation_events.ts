// Keeps an open conversation current by its channel.
import type { Optional } from 'brindo/primitives'
import { useEffect } from 'react'
import { useChatCurrentPerson } from '../gate/current_person'
import type { VexoSubscription } from '../host/vexo_types'
import {
  completeMessageCreationConversationTracking,
  completeMessageCreationTracking,
} from '../messages/creation_tracking'
import { leaveConversation } from '../messages/message_cache'
import { updateCacheWithMessage, updateCacheWithReaction } from '../messages/message_events'
import {
  type MessagePayload,
  type ReactionPayload,
  transformMessageEventDataToMessageResource,
} from '../messages/message_payloads'
import {
  cachedConversation,
  changeConversation,
  reloadConversation,
} from '../service/conversations/conversation_record'
import { useVexoChannel, useVexoEvent, useVexoJoined } from '../service/live/use_vexo'
import { useApiClient } from '../service/requests/api_client'
import { catchUp } from './catching_up'
import { addTypingEvent, removeAllTypingEventsByAuthorId, type TypingPayload } from './typing/typing_status'

type ConversationPayload = Optional<
  Record<'last_message_idempotent_key' | 'last_message_author_id' | 'latest_read_message_sort_key', string>
>

const useConversationChannel = (conversationId: string) => useVexoChannel(`chat.conversations.${conversationId}`)

function usePayload<Payload>(
  channel: VexoSubscription | undefined,
  name: string,
  handler: (payload: Payload, event: string) => void,
): void {
  useVexoEvent<Payload>(channel, name, ({ data, event }) => data?.data && handler(data.data, event))
}

export function useConversationVexoEvents({ conversationId }: { conversationId: string }): void {
  const channel = useConversationChannel(conversationId)
  const apiClient = useApiClient()
  const { id: currentPersonId } = useChatCurrentPerson()

  usePayload<ConversationPayload>(channel, 'conversation.updated', (payload) => {
    const { last_message_author_id: authorId, last_message_idempotent_key: idempotentKey } = payload
    if (authorId === currentPersonId) completeMessageCreationConversationTracking({ apiClient, idempotentKey })
    reloadConversation(conversationId)
  })
  usePayload<ConversationPayload>(channel, 'conversation.read', ({ latest_read_message_sort_key: key }) => {
    const isFurther = key && key > (cachedConversation(conversationId)?.latestReadMessageSortKey ?? '')
    if (isFurther) changeConversation(conversationId, { latestReadMessageSortKey: key })
  })
  useVexoEvent(channel, 'conversation.destroyed', () => changeConversation(conversationId, { deleted: true }))
}

export function useConversationMessagesVexoEvents({ conversationId }: { conversationId: string }): void {
  const channel = useConversationChannel(conversationId)
  const apiClient = useApiClient()
  const { id: currentPersonId } = useChatCurrentPerson()

  function apply(data: MessagePayload, event: string): void {
    const record = transformMessageEventDataToMessageResource({ data, currentPersonId })
    updateCacheWithMessage(conversationId, record, event, data.idempotent_key)
  }
  usePayload<MessagePayload>(channel, 'message.created', (data, event) => {
    removeAllTypingEventsByAuthorId(conversationId, data.author_id)
    if (data.author_id === currentPersonId)
      completeMessageCreationTracking({ apiClient, idempotentKey: data.idempotent_key })
    apply(data, event)
  })
  usePayload(channel, 'message.updated', apply)
  usePayload(channel, 'message.destroyed', apply)
  usePayload<ReactionPayload>(channel, 'reaction.*', (data, event) =>
    updateCacheWithReaction(conversationId, { data, event, currentPersonId }),
  )
  usePayload<TypingPayload>(channel, 'typing.broadcast', (data) => addTypingEvent(conversationId, data))
  useVexoJoined(channel, () => catchUp(conversationId))
  // A moment later: by then the screen's readers have let go of their lists.
  useEffect(() => () => queueMicrotask(() => leaveConversation(conversationId)), [conversationId])
}
