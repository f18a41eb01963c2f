import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef } from 'react'
import { useConversationsMarkRead } from '../conversations/conversation_mutations'
import { useChatAppState } from '../host/app_state'
import type { Message } from '../messages/message'
import type { Conversation } from '../service/conversations/conversation'
import { showsAllUnread } from './unread_messages'

const PAUSE = 500

interface Marking {
  conversation: Conversation
  /** Without them it is the main list, which shows everything. */
  threadMessages: Message[] | undefined
}

/** What is on the screen of an app in front counts as read. A conversation lives on below other screens. */
export function useMarkLatestMessageRead({ conversation, threadMessages }: Marking): void {
  const { markRead } = useConversationsMarkRead({ conversation, isAutomatic: true })
  const lastTime = useRef(0)
  const mark = useEffectEvent(() => {
    lastTime.current = Date.now()
    markRead(true)
  })
  const isInFront = useIsFocused()
  const isShown = !threadMessages || showsAllUnread(conversation, threadMessages)
  const isSeen = useChatAppState() === 'active' && isInFront && isShown
  const { unreadCount, lastMessageCreatedAt } = conversation
  // The count alone may stay the same: one message was read, and another one came.
  const unread = unreadCount > 0 && `${unreadCount} until ${lastMessageCreatedAt}`
  useEffect(() => {
    if (!isSeen || !unread) return
    // What comes within the pause waits for its end: nothing else would mark it.
    const timer = setTimeout(mark, Math.max(0, lastTime.current + PAUSE - Date.now()))
    return () => clearTimeout(timer)
  }, [isSeen, unread])
}
