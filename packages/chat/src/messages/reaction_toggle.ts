import { useMutation } from '@tanstack/react-query'
import { useChatCurrentPerson } from '../gate/current_person'
import { showAlert } from '../host/host'
import { chatQueryClient } from '../service/cache/query_client'
import { useApiClient } from '../service/requests/api_client'
import { sendAgainIfLost } from '../service/requests/response_error'
import type { Message } from './message'
import { reloadMessages, updateMessage } from './message_cache'
import { getMessagesRequestArgs, messagePath } from './message_requests'

interface Toggle {
  value: string
  /** Whether the person has reacted with it so far. */
  mine: boolean | number
}

/** A count that says so already stays: an event may have brought the service's own meanwhile. */
const withOwnReaction = (message: Message, value: string, isMine: boolean): Message => ({
  ...message,
  reactionCounts: message.reactionCounts?.map((reaction) =>
    reaction.value === value && Boolean(reaction.mine) !== isMine
      ? { ...reaction, mine: Number(isMine), count: reaction.count + (isMine ? 1 : -1) }
      : reaction,
  ),
})

const mutationKey = (messageId: string) => ['reactions', messageId]

/** For what the service says of a message: presses that it hasn't answered yet still count, and the last one most. */
export const withPresses = (message: Message): Message =>
  chatQueryClient
    .getMutationCache()
    .findAll({ mutationKey: mutationKey(message.id), status: 'pending' })
    .map(({ state }) => state.variables as Toggle)
    .reduce((changed, { value, mine }) => withOwnReaction(changed, value, !mine), message)

/** Its authors change only by what the service says. */
const hasAuthor = ({ reactionCounts }: Message, value: string, personId: string): boolean =>
  reactionCounts?.some((reaction) => reaction.value === value && reaction.authorIds?.map(String).includes(personId)) ??
  false

interface ReactionToggleOptions {
  conversation_id: string
  message: Pick<Message, 'id'>
  onSuccess?: (() => void) | undefined
}

export function useMessageReactionToggle({ conversation_id, message, onSuccess }: ReactionToggleOptions) {
  const apiClient = useApiClient()
  const { id: personId } = useChatCurrentPerson()
  const change = (id: string, changed: (current: Message) => Message) => updateMessage(conversation_id, id, changed)

  // The id travels with the request: by the answer, a recycled row may show another message.
  const { mutate, isPending } = useMutation({
    mutationKey: mutationKey(message.id),
    // One after another, or a quick second press could be served before the first.
    scope: { id: `reactions-${message.id}` },
    mutationFn: ({ id, value, mine }: Toggle & { id: string }) =>
      sendAgainIfLost(() =>
        apiClient.chat.post<Message>({
          url: `${messagePath(conversation_id, id)}/${mine ? 'unreact' : 'react'}`,
          data: {
            ...getMessagesRequestArgs({ conversation_id }).data,
            data: { type: 'Message', attributes: { value } },
          },
        }),
      ),
    onMutate: ({ id, value, mine }) => change(id, (current) => withOwnReaction(current, value, !mine)),
    onSuccess: ({ data }, { id, value, mine }) => {
      const { reactionCounts } = data
      // The channel may have told of it already, and since then of what others did.
      change(id, (current) =>
        withPresses(hasAuthor(current, value, personId) === !mine ? current : { ...current, reactionCounts }),
      )
      onSuccess?.()
    },
    onError: (_, { id, value, mine }) => {
      change(id, (current) => withOwnReaction(current, value, Boolean(mine)))
      showAlert('Oops', 'We were unable to react to this message. Please try again.')
      // Perhaps only the answer was lost.
      reloadMessages(conversation_id)
    },
  })
  return { handleReactionToggle: ({ value, mine }: Toggle) => mutate({ id: message.id, value, mine }), isPending }
}
