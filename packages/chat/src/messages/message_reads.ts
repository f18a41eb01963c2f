import { skipToken, useQuery } from '@tanstack/react-query'
import { useEffect, useMemo, useSyncExternalStore } from 'react'
import { afterLoadOf } from '../service/cache/changes_during_load'
import { useSuspensePaginator } from '../service/cache/paged_reads'
import { chatQueryClient, defaultQueryFn, freshWhileOpening } from '../service/cache/query_client'
import { isGone } from '../service/requests/response_error'
import { type Message, shownMessages } from './message'
import { findListedMessage } from './message_cache'
import { getMessageQueryKey, getMessagesQueryKey, getMessagesRequestArgs, type MessageList } from './message_requests'
import { forgetArrived, useUnsent, withUnsent, withUnsentEdit } from './unsent_messages'

/** Newest first, with what the person hasn't got through yet. */
export function useConversationMessages(list: MessageList) {
  const { data, refetch, isRefetching, hasNextPage, fetchNextPage, ...query } = useSuspensePaginator<Message>(
    getMessagesRequestArgs(list),
    { ...freshWhileOpening, structuralSharing: afterLoadOf(getMessagesQueryKey(list)) },
  )
  const unsent = useUnsent(list.conversation_id)
  const rootId = list.reply_root_id ?? null
  useEffect(() => forgetArrived(list.conversation_id, unsent, data), [list.conversation_id, unsent, data])
  return {
    messages: useMemo(() => shownMessages(withUnsent(data, unsent, rootId)), [data, unsent, rootId]),
    refetch,
    isFetchingNextPage: query.isFetchingNextPage,
    isFetchNextPageError: query.isFetchNextPageError,
    async fetchNextPage(): Promise<void> {
      if (!hasNextPage) return
      // The first call only waits for the reload that runs.
      if (isRefetching) await fetchNextPage({ cancelRefetch: false })
      await fetchNextPage({ cancelRefetch: false })
    },
  }
}

/** Until a read that has failed is tried again by itself. */
const OUTAGE_PAUSE = 10_000

type Wanted = { conversation_id: string; messageId: string | null | undefined }

/** Events keep it current, so the rows of a thread read its root once. */
export function useConversationMessage({ conversation_id, messageId, enabled = true }: Wanted & { enabled?: boolean }) {
  const { data, isError, isLoading, error } = useQuery({
    queryKey: messageId ? getMessageQueryKey({ conversation_id, messageId }) : ['noMessage'],
    queryFn: messageId ? defaultQueryFn<Message> : skipToken,
    enabled: enabled && Boolean(messageId),
    staleTime: Number.POSITIVE_INFINITY,
    refetchOnWindowFocus: 'always',
    refetchInterval: ({ state }) => state.status === 'error' && !isGone(state.error) && OUTAGE_PAUSE,
  })
  return { message: data?.data, isError, isLoading, isGone: isGone(error) }
}

const onCacheChange = (listener: () => void) => chatQueryClient.getQueryCache().subscribe(listener)

/** From the main list or a thread's; read singly where neither holds it. */
export function useFoundMessage({ conversation_id, messageId }: Wanted) {
  const listed = useSyncExternalStore(onCacheChange, () =>
    messageId ? findListedMessage(conversation_id, messageId) : undefined,
  )
  const single = useConversationMessage({ conversation_id, messageId, enabled: !listed })
  const unsent = useUnsent(conversation_id)
  const found = listed ?? (single.isError ? undefined : single.message)
  return {
    message: useMemo(() => (found && !found.deletedAt ? withUnsentEdit(found, unsent) : undefined), [found, unsent]),
    isLoading: single.isLoading,
  }
}
