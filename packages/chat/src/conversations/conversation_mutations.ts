// Each changes the lists at once and then asks the service. After a failure it takes its own change back: where there
// is no network, reading the lists again doesn't.
import { useIsMutating, useMutation } from '@tanstack/react-query'
import { useCurrentPersonCache } from '../gate/current_person'
import { announce, showAlert } from '../host/host'
import type { Conversation } from '../service/conversations/conversation'
import { conversationPath } from '../service/conversations/conversation_requests'
import { useApiClient } from '../service/requests/api_client'
import { mayPass, sendAgainIfLost } from '../service/requests/response_error'
import { conversationsCache, invalidateConversationLists } from './conversations_cache'
import { useConversationsContext } from './conversations_context'

interface RowChange {
  name: string
  /** What it comes to in the row, and the request for it. */
  change: (wanted: boolean) => { fields: Partial<Conversation>; action: string; answer: string }
  onMutate?: (wanted: boolean) => void
  onSuccess: (answer: Conversation) => void
  /** Without it nobody has pressed anything: it is tried a few times, and its failure not told. */
  failure: string | undefined
}

function useRowChange(conversation: Conversation, { name, change, onMutate, onSuccess, failure }: RowChange) {
  const { chat } = useApiClient()
  const { id } = conversation
  // By the id in the key, a recycled row leaves the request with the conversation that it is for.
  const mutationKey = [name, id]
  const { mutate, ...mutation } = useMutation({
    mutationKey,
    mutationFn(wanted: boolean) {
      const { action, answer } = change(wanted)
      const data = { data: { type: '', attributes: {} }, fields: { Conversation: answer } }
      const send = () => chat.post<Conversation>({ url: `${conversationPath(id)}/${action}`, data })
      return failure ? sendAgainIfLost(send) : send()
    },
    retry: (tries, reason) => !failure && tries < 3 && mayPass(reason),
    onMutate(wanted) {
      const { fields } = change(wanted)
      conversationsCache.update({ id, ...fields })
      onMutate?.(wanted)
      return Object.fromEntries(Object.keys(fields).map((field) => [field, conversation[field as keyof Conversation]]))
    },
    onSuccess({ data }) {
      onSuccess(data)
      // The row closes over its button.
      if (failure) announce('Done')
    },
    onError(_failure, _wanted, before) {
      conversationsCache.update({ id, ...before })
      if (failure) showAlert('Oops', failure)
      invalidateConversationLists()
    },
  })
  return { ...mutation, isPending: useIsMutating({ mutationKey }) > 0, mutate }
}

export function useConversationsMarkRead({
  conversation,
  isAutomatic = false,
}: {
  conversation: Conversation
  isAutomatic?: boolean
}) {
  const person = useCurrentPersonCache()
  const { mutate, ...mutation } = useRowChange(conversation, {
    name: 'markRead',
    change: (read) => ({
      fields: { unreadCount: read ? 0 : 1 },
      action: read ? 'mark_read' : 'mark_unread',
      answer: 'unread_count,id',
    }),
    onMutate: (read) =>
      person.update({}, (me) => ({ ...me, unreadCount: Math.max(0, me.unreadCount + (read ? -1 : 1)) })),
    onSuccess: () => conversationsCache.fetchUpdate(conversation),
    failure: isAutomatic ? undefined : 'Something went wrong updating this conversation, please try again',
  })
  return { ...mutation, read: conversation.unreadCount < 1, markRead: mutate }
}

export function useConversationsMute({ conversation }: { conversation: Conversation }) {
  const { mutate, ...mutation } = useRowChange(conversation, {
    name: 'muteConversation',
    change: (muted) => ({ fields: { muted }, action: muted ? 'mute' : 'unmute', answer: 'muted' }),
    // The conversation may have been deleted meanwhile, and the answer holds no more of it than this.
    onSuccess: conversationsCache.update,
    failure: 'Something went wrong muting this conversation, please try again',
  })
  return { ...mutation, muted: conversation.muted, setMuted: mutate }
}

/** All of the person's, also those that the filter hides. */
export function useMarkAllRead() {
  const { args, conversations } = useConversationsContext()
  const apiClient = useApiClient()
  const { mutate, ...mutation } = useMutation({
    mutationKey: ['markAllRead', args],
    mutationFn: () => sendAgainIfLost(() => apiClient.chat.post({ url: '/me/mark_all_read' })),
    onSuccess: () => announce('Done'),
    onMutate: () => {
      conversationsCache.updateAll({ unreadCount: 0 })
      return conversations.filter(({ unreadCount }) => unreadCount > 0)
    },
    onError: (_failure, _, unread) => {
      for (const { id, unreadCount } of unread ?? []) conversationsCache.update({ id, unreadCount })
    },
    onSettled: () => invalidateConversationLists(),
  })
  return { ...mutation, markAllRead: () => mutate() }
}
