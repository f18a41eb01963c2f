import { useChatCurrentPerson } from '../../gate/current_person'
import { useConversationContext } from '../../messages/conversation_context'
import { localList } from '../../service/cache/local_list'
import { conversationPath } from '../../service/conversations/conversation_requests'
import { useApiClient } from '../../service/requests/api_client'
import { useThrottled } from '../throttled'

export interface TypingPayload {
  id: string
  author_id: string
  author_name: string
  reply_root_id?: string | null
}

type TypingEvent = TypingPayload & { expires: number }

/** Twice the pause between two notices, so that the indicator doesn't flicker. */
const TYPING_TIMEOUT_INTERVAL = 6000

const typing = localList<TypingEvent>('conversationTyping')

export function addTypingEvent(conversationId: string, payload: TypingPayload): void {
  const now = Date.now()
  const entry = { ...payload, expires: now + TYPING_TIMEOUT_INTERVAL }
  typing.change(conversationId, (all) => [
    ...all.filter((one) => one.author_id !== payload.author_id && one.expires > now),
    entry,
  ])
  setTimeout(() => typing.change(conversationId, (all) => all.filter((one) => one !== entry)), TYPING_TIMEOUT_INTERVAL)
}

export const removeAllTypingEventsByAuthorId = (conversationId: string, authorId: string): void =>
  typing.change(conversationId, (all) => all.filter((one) => one.author_id !== authorId))

/** The others who type: in a thread only those who do it there. */
export function useTypingIndicators(): TypingEvent[] {
  const { conversationId, currentPageReplyRootId: rootId } = useConversationContext()
  const { id } = useChatCurrentPerson()
  return typing
    .useItems(conversationId)
    .filter((one) => one.author_id !== id && Date.now() <= one.expires && (!rootId || one.reply_root_id === rootId))
}

export function getTypingIndicatorText(entries: Pick<TypingEvent, 'author_name'>[]): string {
  if (entries.length > 2) return 'Several people are typing...'
  const names = entries.map(({ author_name }) => author_name).join(' and ')
  return entries.length === 0 ? '' : `${names} ${entries.length === 1 ? 'is' : 'are'} typing...`
}

export function useBroadcastTypingStatus(): () => void {
  const { conversationId, currentPageReplyRootId: reply_root_id } = useConversationContext()
  const { chat } = useApiClient()
  return useThrottled(TYPING_TIMEOUT_INTERVAL / 2, () => {
    const data = { data: { type: 'TypingStatus', attributes: { reply_root_id } } }
    chat.post({ url: `${conversationPath(conversationId)}/broadcast_typing_status`, data }).catch(() => {})
  })
}
