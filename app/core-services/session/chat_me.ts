import { useHasPassed } from '../app-state/use_has_passed'
import { useReadBehind } from '../query-cache/reads'
import type { Resource } from '../requests/json_api'
import { useGlobalsFor } from './globals_context'
import { usePersonStore } from './person_store_hooks'

/** What the chat knows of the person who is signed in. */
export const chatUserParams = {
  path: '/chat/v2/me',
  params: { fields: { Person: 'can_chat,can_chat_pending_age_check,unread_count,unread_messages' } },
}

type ChatPerson = Resource<{
  can_chat?: boolean
  /** The chat is offered; an age check may still come before it. */
  can_chat_pending_age_check?: boolean
  unread_count?: number
  unread_messages?: boolean
}>

/** A new screen has more urgent things to ask for. */
const PAUSE_BEFORE_ASKING = 1000

export function useChatMe() {
  const isTime = useHasPassed(PAUSE_BEFORE_ASKING)
  // To a guest the service answers that the login is over.
  const isLoggedIn = usePersonStore('isLoggedIn')
  const settings = { enabled: isTime && isLoggedIn, refetchOnMount: false, staleTime: 5 * 60 * 1000 }
  const { data: user, ...query } = useReadBehind<ChatPerson>(chatUserParams, settings)
  return { user, ...query }
}

export const useCanChat = (): boolean => useChatMe().user?.attributes.can_chat ?? false

export const useDisplayChatIcon = (): boolean => useChatMe().user?.attributes.can_chat_pending_age_check ?? false

/** Where the chat button leads. */
export const useLastFocusedChatRoute = () => useGlobalsFor('chat').lastVisitedRoute
