import { useMutation } from '@tanstack/react-query'
import { type PagesData, updateRecordInPagesData } from '../cache/pages_data'
import { chatQueryClient } from '../cache/query_client'
import { showAlert } from '../host/host'
import { useApiClient } from '../requests/api_client'
import { getMessagesQueryKey, getMessagesRequestArgs, messagePath } from './message_requests'

interface Reacted {
  id: string
  reactionCounts?: { value: string; count: number; mine: number }[] | undefined
}

interface Toggle {
  value: string
  /** Whether the person has reacted with it so far. */
  mine: boolean | number
}

/** A count that says so already stays: an event may have brought the service's own meanwhile. */
const withOwnReaction = (message: Reacted, value: string, isMine: boolean): Reacted => ({
  ...message,
  reactionCounts: message.reactionCounts?.map((reaction) =>
    reaction.value === value && Boolean(reaction.mine) !== isMine
      ? { ...reaction, mine: Number(isMine), count: reaction.count + (isMine ? 1 : -1) }
      : reaction,
  ),
})

interface ReactionToggleOptions {
  conversation_id: string
  message: Reacted
  onSuccess?: (() => void) | undefined
}

export function useMessageReactionToggle({ conversation_id, message, onSuccess }: ReactionToggleOptions) {
  const apiClient = useApiClient()
  const change = (id: string, changed: (current: Reacted) => Reacted) =>
    chatQueryClient.setQueryData<PagesData<Reacted>>(getMessagesQueryKey({ conversation_id }), (data) =>
      updateRecordInPagesData({ data, record: { id }, processRecord: (_, current) => changed(current) }),
    )

  // The id travels with the request: by the answer, a recycled row may show another message.
  const { mutate, isPending } = useMutation({
    mutationFn: ({ id, value, mine }: Toggle & { id: string }) =>
      apiClient.chat.post<Reacted>({
        url: `${messagePath(conversation_id, id)}/${mine ? 'unreact' : 'react'}`,
        data: { ...getMessagesRequestArgs({ conversation_id }).data, data: { type: 'Message', attributes: { value } } },
      }),
    onMutate: ({ id, value, mine }) => void change(id, (current) => withOwnReaction(current, value, !mine)),
    onSuccess: ({ data }, { id }) => {
      change(id, () => data)
      onSuccess?.()
    },
    onError: (_, { id, value, mine }) => {
      change(id, (current) => withOwnReaction(current, value, Boolean(mine)))
      showAlert('Oops', 'We were unable to react to this message. Please try again.')
    },
  })
  return { handleReactionToggle: ({ value, mine }: Toggle) => mutate({ id: message.id, value, mine }), isPending }
}
