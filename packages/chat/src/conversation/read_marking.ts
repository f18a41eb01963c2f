import { useEffect, useEffectEvent } from 'react'
import type { Conversation } from '../conversations/conversation'
import { useConversationsMarkRead } from '../conversations/conversation_mutations'
import { useChatAppState } from '../host/app_state'
import { useThrottled } from './throttled'

/** What is on the screen of an app in front counts as read. */
export function useMarkLatestMessageRead({ conversation }: { conversation: Conversation }): void {
  const { markRead } = useConversationsMarkRead({ conversation })
  const mark = useEffectEvent(useThrottled(500, () => markRead(true)))
  const isActive = useChatAppState() === 'active'
  const { unreadCount } = conversation
  useEffect(() => {
    if (isActive && unreadCount >= 1) mark()
  }, [isActive, unreadCount])
}
