import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef } from 'react'
import { useConversationsMarkRead } from '../conversations/conversation_mutations'
import { useChatAppState } from '../host/app_state'
import type { Message } from '../messages/message'
import { storeAsTold } from '../messages/stored_unsent'
import type { Conversation } from '../service/conversations/conversation'
import { showsAllUnread } from './unread_messages'

const PAUSE = 500

/** On the screen of an app in front. A conversation lives on below other screens. */
function useIsSeen(): boolean {
  const isInFront = useIsFocused()
  return useChatAppState() === 'active' && isInFront
}

/** Of a failure that the person has seen here, the next start says nothing more. */
export function useSeenFailures(conversationId: string, messages: Message[]): void {
  const isSeen = useIsSeen()
  const failed = messages.flatMap(({ id, error, pending }) => (error && !pending ? id : [])).join()
  useEffect(() => {
    if (isSeen && failed) storeAsTold(conversationId, failed.split(','))
  }, [isSeen, failed, conversationId])
}

interface Marking {
  conversation: Conversation
  /** Without them it is the main list, which shows everything. */
  threadMessages: Message[] | undefined
}

/** What is seen counts as read. */
export function useMarkLatestMessageRead({ conversation, threadMessages }: Marking): void {
  const { markRead } = useConversationsMarkRead({ conversation, isAutomatic: true })
  const lastTime = useRef(0)
  const mark = useEffectEvent(() => {
    lastTime.current = Date.now()
    markRead(true)
  })
  const isShown = !threadMessages || showsAllUnread(conversation, threadMessages)
  const isSeen = useIsSeen() && isShown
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
