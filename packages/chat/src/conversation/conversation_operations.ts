// Each shows its change at once, and takes it back when the service doesn't follow.
import { useMutation, useMutationState } from '@tanstack/react-query'
import { invalidateConversationLists } from '../conversations/conversations_cache'
import { Haptic } from '../host/adapters'
import { announce, showAlert } from '../host/host'
import type { Conversation } from '../service/conversations/conversation'
import {
  cachedConversation,
  changeConversation,
  getConversationRequestArgs,
  isBeingRead,
  type Named,
  readConversation,
  useConversation,
} from '../service/conversations/conversation_record'
import { conversationPath } from '../service/conversations/conversation_requests'
import { useApiClient } from '../service/requests/api_client'
import type { ApiResource } from '../service/requests/documents'
import { transformGetToPost } from '../service/requests/request_args'
import { sendAgainIfLost, unlessGone } from '../service/requests/response_error'

const tellOfFailure = (verb: 'update' | 'delete') =>
  showAlert('Oops', `We were unable to ${verb} this conversation. Please try again.`)

/** Shows the last press until the service has answered them all, one after another. */
function useConversationSwitch(
  named: Named,
  field: 'muted' | 'repliesDisabled',
  send: (value: boolean) => Promise<ApiResource<Conversation>>,
) {
  const id = named.conversation_id
  const mutationKey = ['conversationSwitch', field, id]
  const { mutate } = useMutation({
    mutationKey,
    scope: { id: mutationKey.join() },
    mutationFn: (value: boolean) => sendAgainIfLost(() => send(value)),
    onSuccess: ({ data }) => {
      invalidateConversationLists()
      changeConversation(id, { [field]: Boolean(data[field]) })
      // The answer to a read that began before would take it back.
      if (isBeingRead(id)) readConversation(id)
    },
    onError: () => {
      tellOfFailure('update')
      // Not awaited: until it has ended the switch would show the press that has failed.
      readConversation(id)
    },
  })
  const filters = { mutationKey, status: 'pending' as const }
  const pressed = useMutationState({ filters, select: ({ state }) => state.variables as boolean })
  const read = Boolean(useConversation(named).data[field])
  return [pressed.at(-1) ?? read, (next: boolean) => mutate(next)] as const
}

export function useConversationMute(named: Named) {
  const { chat } = useApiClient()
  const [muted, setMuted] = useConversationSwitch(named, 'muted', (value) =>
    chat.post({
      url: `${conversationPath(named.conversation_id)}/${value ? 'mute' : 'unmute'}`,
      data: { data: { type: '', attributes: {} }, fields: { Conversation: 'muted' } },
    }),
  )
  return { muted, setMuted }
}

export function useConversationDisableReplies(named: Named) {
  const { chat } = useApiClient()
  const [repliesDisabled, setRepliesDisabled] = useConversationSwitch(named, 'repliesDisabled', (replies_disabled) =>
    chat.patch({
      url: conversationPath(named.conversation_id),
      data: { data: { type: 'Conversation', attributes: { replies_disabled } } },
    }),
  )
  return { repliesDisabled, setRepliesDisabled }
}

export function useConversationUpdate(named: Named) {
  const { chat } = useApiClient()
  const id = named.conversation_id
  return useMutation({
    mutationFn: (attributes: { title: string }) => {
      const { url, data } = transformGetToPost(getConversationRequestArgs(named))
      const change = { ...data, data: { type: '', attributes } }
      return sendAgainIfLost(() => chat.patch<Conversation>({ url: `${url}/`, data: change }))
    },
    onMutate: (attributes) => {
      const before = cachedConversation(id)
      changeConversation(id, attributes)
      return before
    },
    onSuccess: ({ data }) => {
      changeConversation(id, { title: data.title })
      announce('Title changed')
    },
    onError: (_failure, _attributes, before) => {
      if (before) changeConversation(id, { title: before.title })
      tellOfFailure('update')
      return readConversation(id)
    },
  })
}

export function useConversationDelete({ conversation_id }: Named) {
  const { chat } = useApiClient()
  return useMutation({
    mutationFn: () => sendAgainIfLost(() => chat.delete({ url: conversationPath(conversation_id) }).catch(unlessGone)),
    onSuccess: () => {
      invalidateConversationLists()
      Haptic.notificationSuccess()
      announce('Conversation deleted')
    },
    onError: () => tellOfFailure('delete'),
  })
}
