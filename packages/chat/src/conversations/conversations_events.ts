import { useRef } from 'react'
import { type ChatPersonRecord, currentPersonRequestArgs, useCurrentPersonCache } from '../gate/current_person'
import type { VexoEvent, VexoSubscription } from '../host/vexo_types'
import { completeMessageCreationConversationTracking } from '../messages/creation_tracking'
import { useApiGet } from '../service/cache/single_reads'
import { useVexoChannel, useVexoEvent, useVexoJoined } from '../service/live/use_vexo'
import { useApiClient } from '../service/requests/api_client'
import { conversationsCache, invalidateConversationLists } from './conversations_cache'

interface ConversationEvent {
  id?: string
  last_message_idempotent_key?: string | null
  last_message_author_id?: string | null
}

const recordOf = (event: VexoEvent<ConversationEvent>): ConversationEvent => event.data?.data ?? {}

/** Events of one change come together. */
const TOGETHER = 2000

/**
 * On another phone the person may have read all, or muted one: that is told without naming a conversation. Every other
 * change of theirs comes with an update of its own.
 */
function useUnnamedChanges(channel: VexoSubscription | undefined): void {
  const unnamed = useRef<number>(undefined)
  function count(change: number): void {
    if (unnamed.current === undefined) setTimeout(finish, TOGETHER)
    unnamed.current = (unnamed.current ?? 0) + change
  }
  function finish(): void {
    if (Number(unnamed.current) > 0) invalidateConversationLists()
    unnamed.current = undefined
  }
  useVexoEvent(channel, 'STREAM_USER_UPDATED', () => count(1))
  useVexoEvent(channel, 'conversation.updated', () => count(-1))
}

/** Keeps the lists and the person's unread count current. */
export function useConversationsVexoEvents(): void {
  const { data: person } = useApiGet<ChatPersonRecord>(currentPersonRequestArgs)
  const personCache = useCurrentPersonCache()
  const apiClient = useApiClient()
  const channel = useVexoChannel(`chat.people.${person?.id}`, Boolean(person?.id))

  useVexoEvent<ConversationEvent>(channel, 'conversation.updated', (event) => {
    const { id, last_message_idempotent_key: idempotentKey, last_message_author_id: authorId } = recordOf(event)
    if (authorId === person?.id) completeMessageCreationConversationTracking({ apiClient, idempotentKey })
    conversationsCache.fetchUpdate({ id })
  })
  useVexoEvent<ConversationEvent>(channel, 'conversation.created', (event) =>
    conversationsCache.fetchCreate(recordOf(event)),
  )
  useVexoEvent<ConversationEvent>(channel, 'conversation.destroyed', (event) =>
    conversationsCache.destroy(recordOf(event)),
  )
  useVexoEvent(channel, 'STREAM_USER_UPDATED', () => personCache.invalidate())
  useVexoEvent(channel, 'conversation.read', () => personCache.invalidate())
  useUnnamedChanges(channel)
  // What happened until now came by no event.
  useVexoJoined(channel, () => invalidateConversationLists())
}
