// Each changes the list at once and then asks the service. After a failure it takes its own change back: where there is
// no network, reading the list again doesn't.
import { useIsMutating, useMutation } from '@tanstack/react-query'
import { useCurrentPersonCache } from '../gate/current_person'
import { showAlert } from '../host/host'
import type { Conversation } from '../service/conversations/conversation'
import { conversationPath } from '../service/conversations/conversation_requests'
import { useApiClient } from '../service/requests/api_client'
import { useConversationsCache } from './conversations_cache'
import { useConversationsContext } from './conversations_context'

const useShownListCache = () => useConversationsCache(useConversationsContext().args)

function useConversationAction({ id }: Conversation) {
  const apiClient = useApiClient()
  return (action: string, fields: string) =>
    apiClient.chat.post<Conversation>({
      url: `${conversationPath(id)}/${action}`,
      data: { data: { type: '', attributes: {} }, fields: { Conversation: fields } },
    })
}

export function useConversationsMarkRead({ conversation }: { conversation: Conversation }) {
  const list = useShownListCache()
  const person = useCurrentPersonCache()
  const send = useConversationAction(conversation)
  // By the id in the key, a recycled row leaves the request with the conversation that it is for.
  const mutationKey = ['markRead', conversation.id]
  const { mutate, ...mutation } = useMutation({
    mutationKey,
    mutationFn: (read: boolean) => send(read ? 'mark_read' : 'mark_unread', 'unread_count,id'),
    onMutate: (read) => {
      list.update({ ...conversation, unreadCount: read ? 0 : 1 })
      person.update({}, (me) => ({ ...me, unreadCount: Math.max(0, me.unreadCount + (read ? -1 : 1)) }))
      return conversation.unreadCount
    },
    onSuccess: () => void list.fetchUpdate(conversation),
    onError: (_failure, _read, unreadCount) => {
      if (unreadCount !== undefined) list.updateKnown({ id: conversation.id, unreadCount })
      showAlert('Oops', 'Something went wrong updating this conversation, please try again')
      list.invalidate()
    },
  })
  const isPending = useIsMutating({ mutationKey }) > 0
  return { ...mutation, isPending, read: conversation.unreadCount < 1, markRead: mutate }
}

export function useConversationsMute({ conversation }: { conversation: Conversation }) {
  const list = useShownListCache()
  const send = useConversationAction(conversation)
  const mutationKey = ['muteConversation', conversation.id]
  const { mutate, ...mutation } = useMutation({
    mutationKey,
    mutationFn: (muted: boolean) => send(muted ? 'mute' : 'unmute', 'muted'),
    onMutate: (muted) => list.update({ ...conversation, muted }),
    // The conversation may have been deleted meanwhile, and the answer holds no more of it than this.
    onSuccess: ({ data }) => list.updateKnown(data),
    onError: (_failure, muted) => {
      list.updateKnown({ id: conversation.id, muted: !muted })
      showAlert('Oops', 'Something went wrong muting this conversation, please try again')
      list.invalidate()
    },
  })
  const isPending = useIsMutating({ mutationKey }) > 0
  return { ...mutation, isPending, muted: conversation.muted, setMuted: mutate }
}

/** All of the person's, also those that the filter hides. */
export function useMarkAllRead() {
  const { args, conversations } = useConversationsContext()
  const list = useShownListCache()
  const apiClient = useApiClient()
  const { mutate, ...mutation } = useMutation({
    mutationKey: ['markAllRead', args],
    mutationFn: () => apiClient.chat.post({ url: '/me/mark_all_read' }),
    onMutate: () => {
      list.updateAll({ unreadCount: 0 })
      return conversations.filter(({ unreadCount }) => unreadCount > 0)
    },
    onError: (_failure, _, unread) => {
      for (const { id, unreadCount } of unread ?? []) list.updateKnown({ id, unreadCount })
    },
    onSettled: list.invalidate,
  })
  return { ...mutation, markAllRead: () => mutate() }
}
