import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native'
import type { NativeStackNavigationOptions, NativeStackNavigationProp } from '@react-navigation/native-stack'
import type { Optional } from 'brindo/primitives'
import type { ReactNode } from 'react'
import type { ConversationBadge } from '../service/conversations/conversation'
import type { ConversationFilter } from '../service/conversations/conversation_requests'

export type ConversationsParams = ConversationFilter & Optional<{ title: string }>

type InConversation = { conversation_id: string }
type OnMessage = InConversation & { message_id: string }

/** Of a conversation and of its threads. */
export type ConversationParams = InConversation &
  Optional<{
    title: string
    badge: ConversationBadge
    deleted: boolean
    chat_group_graph_id: string
    editing_message_id: string | null
    clear_input: boolean
    reply_root_id: string
    reply_root_author_name: string
  }>

/** The list's own parameters are carried along, so that "Cancel" can hand them back. */
export type RecipientParams = ConversationsParams &
  Optional<{
    source_app_name: string
    group_id: number | string
    team_ids: number[]
    plan_id: number | string
    team_filter_type: 'Teams I lead' | 'My teams' | 'All teams'
    search_query: string
  }>

export type NewConversationRoutes = {
  ConversationSelectRecipients: RecipientParams | undefined
  ConversationSelectGroupRecipients: RecipientParams | undefined
  ConversationSelectTeamsILeadRecipients: RecipientParams | undefined
  ConversationFilterRecipients: RecipientParams | undefined
  ConversationNew: RecipientParams | undefined
}

export type ChatStackRoutes = {
  Conversations: ConversationsParams | undefined
  ConversationFilters: ConversationFilter | undefined
  Conversation: ConversationParams
  ConversationReply: ConversationParams
  TeamConversation: { team_ids: number[]; plan_id?: number | string | undefined }
  ConversationDetails: InConversation
  New: { screen: keyof NewConversationRoutes; params?: RecipientParams | undefined } | undefined
  SendGiphy: InConversation & { search_term: string; reply_root_id?: string | undefined }
  MessageActions: OnMessage &
    Optional<{ canDeleteNonAuthoredMessages: boolean; inReplyScreen: boolean; reply_root_author_name: string }>
  AttachmentActions: InConversation &
    Record<'attachmentId' | 'attachmentContentType' | 'attachmentUrl', string> &
    Optional<{ canDeleteNonAuthoredMessages: boolean; myMessage: boolean }>
  Reactions: OnMessage & { reaction_value?: string | undefined }
  MessageReadReceipts: OnMessage
  BugReport: undefined
  GetHelp: { type?: string } | undefined
  NotFound: undefined
}

export type FilterSheetRoutes = { Filters: undefined; GroupFilters: object; TeamFilters: object }

/** A stack hands what it has no route for to the stack around it, so every screen may name them all. */
export type ChatRoutes = ChatStackRoutes & NewConversationRoutes & FilterSheetRoutes

export type ChatRouteName = keyof ChatRoutes

export type ChatNavigation<Name extends ChatRouteName = ChatRouteName> = NativeStackNavigationProp<ChatRoutes, Name>

/** What a screen is handed. */
export type ChatScreenProps<Name extends ChatRouteName> = { route: RouteProp<ChatRoutes, Name> }

/** What the function that gives a route's options is handed. */
export type ChatOptionsProps<Name extends ChatRouteName> = ChatScreenProps<Name> & { navigation: ChatNavigation<Name> }

/** What the function that frames a screen is handed. */
export type ChatLayoutProps<Name extends ChatRouteName> = ChatScreenProps<Name> & {
  children: ReactNode
  options: NativeStackNavigationOptions
}

export const useChatNavigation = <Name extends ChatRouteName = ChatRouteName>() => useNavigation<ChatNavigation<Name>>()

export const useChatRoute = <Name extends ChatRouteName>() => useRoute<RouteProp<ChatRoutes, Name>>()
