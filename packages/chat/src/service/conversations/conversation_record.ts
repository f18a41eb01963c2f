import { replaceEqualDeep } from '@tanstack/react-query'
import { readWhenAsked } from '../cache/asked_reads'
import { chatQueryClient, freshWhileOpening } from '../cache/query_client'
import { readAnew } from '../cache/read_anew'
import { useSuspenseGet } from '../cache/single_reads'
import type { ApiResource } from '../requests/documents'
import { getRequestQueryKey } from '../requests/request_args'
import type { Conversation } from './conversation'
import { conversationPath, conversationShape } from './conversation_requests'

export type Named = { conversation_id: string }

export const getConversationRequestArgs = ({ conversation_id }: Named) => ({
  url: conversationPath(conversation_id),
  data: {
    fields: {
      ...conversationShape.fields,
      Conversation: [
        ...conversationShape.fields.Conversation,
        'conversation_membership',
        'latest_read_message_sort_key',
      ],
      MemberAbility: ['can_update', 'can_delete', 'leader', 'can_reply', 'can_delete_non_authored_messages'],
      ConversationMembership: ['last_read_message_sort_key'],
      Group: ['type', 'id', 'links', 'name', 'source_app_name', 'source_type'],
    },
    include: ['badges', 'conversation_membership', 'member_ability', 'groups'],
  },
})

export const getConversationQueryKey = (conversation_id: string) =>
  getRequestQueryKey(getConversationRequestArgs({ conversation_id }))

type Held = ApiResource<Conversation> | undefined

/** An answer may be older than what an event has told meanwhile: the read mark only rises, and a deletion is for good. */
function keepForward(before: unknown, loaded: unknown): unknown {
  const [held, next] = [(before as Held)?.data, loaded as Held]
  if (!held || !next?.data) return loaded
  const { latestReadMessageSortKey: key } = next.data
  const isOlder = (held.latestReadMessageSortKey ?? '') > (key ?? '')
  const data = {
    ...next.data,
    ...(isOlder && { latestReadMessageSortKey: held.latestReadMessageSortKey }),
    ...(held.deleted && { deleted: true }),
  }
  return replaceEqualDeep(before, { ...next, data })
}

export const useConversation = (named: Named) =>
  useSuspenseGet<Conversation>(getConversationRequestArgs(named), {
    ...freshWhileOpening,
    structuralSharing: keepForward,
  })

export const cachedConversation = (id: string): Conversation | undefined =>
  chatQueryClient.getQueryData<ApiResource<Conversation>>(getConversationQueryKey(id))?.data

export function changeConversation(id: string, fields: Partial<Conversation>): void {
  chatQueryClient.setQueryData<ApiResource<Conversation>>(
    getConversationQueryKey(id),
    (held) => held?.data && { ...held, data: { ...held.data, ...fields } },
  )
}

/** Also while its screen still waits for something else, and nobody draws it. */
export const readConversation = (id: string): Promise<void> =>
  readAnew({ queryKey: getConversationQueryKey(id), refetchType: 'all' })

export const isBeingRead = (id: string): boolean =>
  chatQueryClient.isFetching({ queryKey: getConversationQueryKey(id) }) > 0

/** False when the last read has failed: then an older answer is still held. */
export const isNewlyRead = (id: string): boolean =>
  chatQueryClient.getQueryState(getConversationQueryKey(id))?.status === 'success'

/** For events: it is read at most once a second. */
export const reloadConversation = readWhenAsked(readConversation)
