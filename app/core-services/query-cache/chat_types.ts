import type { Resource } from '../requests/json_api'
import { useRead } from './reads'

/** A kind of conversations, such as those of groups, and the app in which the person wants to be told of them. */
export type ChatType = Resource<{
  title: string
  preferred_app: string
  preferred_app_options: string[]
  source_app_name: string
}>

export const chatTypesRequest = { path: '/chat/v2/me/chat_types' }

export const useChatTypes = () => useRead<ChatType[]>(chatTypesRequest)
