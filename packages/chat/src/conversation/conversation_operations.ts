// Each shows its change at once, and takes it back when the service doesn't follow.
import { useMutation } from '@tanstack/react-query'
import { useState } from 'react'
import { invalidateConversationLists } from '../conversations/conversations_cache'
import { Haptic } from '../host/adapters'
import { showAlert } from '../host/host'
import type { Conversation } from '../service/conversations/conversation'
import {
  cachedConversation,
  changeConversation,
  getConversationRequestArgs,
  type Named,
  useConversation,
} from '../service/conversations/conversation_record'
import { conversationPath } from '../service/conversations/conversation_requests'
import { useApiClient } from '../service/requests/api_client'
import type { ApiResource } from '../service/requests/documents'
import { transformGetToPost } from '../service/requests/request_args'
import { unlessGone } from '../service/requests/response_error'

const tellOfFailure = (verb: 'update' | 'delete') =>
  showAlert('Oops', `We were unable to ${verb} this conversation. Please try again.`)

/** Keeps its own value, so that a reload in between doesn't make the switch jump. */
function useConversationSwitch(
  named: Named,
  field: 'muted' | 'repliesDisabled',
  send: (value: boolean) => Promise<ApiResource<Conversation>>,
) {
  const [value, setValue] = useState(Boolean(useConversation(named).data[field]))
  function show(next: boolean): void {
    setValue(next)
    changeConversation(named.conversation_id, { [field]: next })
  }
  const { mutate } = useMutation({
    mutationFn: send,
    onMutate: show,
    onSuccess: ({ data }) => {
      invalidateConversationLists()
      show(Boolean(data[field]))
    },
    onError: (_, wanted) => {
      show(!wanted)
      tellOfFailure('update')
    },
  })
  return [value, (next: boolean) => mutate(next)] as const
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
      return chat.patch<Conversation>({ url: `${url}/`, data: { ...data, data: { type: '', attributes } } })
    },
    onMutate: (attributes) => {
      const before = cachedConversation(id)
      changeConversation(id, attributes)
      return before
    },
    onSuccess: ({ data }) => changeConversation(id, data),
    onError: (_failure, _attributes, before) => {
      if (before) changeConversation(id, { title: before.title })
      tellOfFailure('update')
    },
  })
}

export function useConversationDelete({ conversation_id }: Named) {
  const { chat } = useApiClient()
  return useMutation({
    mutationFn: () => chat.delete({ url: conversationPath(conversation_id) }).catch(unlessGone),
    onSuccess: () => {
      invalidateConversationLists()
      Haptic.notificationSuccess()
    },
    onError: () => tellOfFailure('delete'),
  })
}
