import { useTheme } from '@react-navigation/native'
import { usePrefetchQuery } from '@tanstack/react-query'
import { phoneZone } from 'datetime-fmt/moment'
import { Suspense, useEffect, useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { DefaultLoading } from '../../display/default_loading'
import ChatErrorBoundary, { ErrorView } from '../../display/error_boundary'
import { KeyboardView } from '../../display/keyboard_view'
import { ConversationContextProvider, pageKeyOf } from '../../messages/conversation_context'
import type { Message } from '../../messages/message'
import { useConversationMessages } from '../../messages/message_reads'
import { getMessagesRequestArgs } from '../../messages/message_requests'
import { type ChatScreenProps, type ConversationParams, useChatNavigation } from '../../routes/chat_routes'
import { useFirstPageAhead } from '../../service/cache/paged_reads'
import type { Conversation } from '../../service/conversations/conversation'
import { getConversationQueryKey, useConversation } from '../../service/conversations/conversation_record'
import { isNoAccess } from '../../service/requests/response_error'
import { Composer } from '../composer/composer'
import { replyTitle } from '../composer/form_indicators'
import { useConversationMessagesVexoEvents, useConversationVexoEvents } from '../conversation_events'
import { featuresQuery } from '../features'
import { useMarkLatestMessageRead, useSeenFailures } from '../read_marking'
import { useEnsureConversationsRouteExists } from '../route_guard'
import { MessageList } from './message_list'
import {
  DeletedConversation,
  EmptyConversationBlankState,
  LeaderMessagesDisabledBanner,
  MemberMessagesDisabledBanner,
} from './notices'

/** Side by side what the screen waits for one after the other. */
function useReadsAhead(params: ConversationParams): void {
  usePrefetchQuery({ queryKey: getConversationQueryKey(params.conversation_id) })
  usePrefetchQuery(featuresQuery)
  useFirstPageAhead(getMessagesRequestArgs(params))
}

export function ConversationAhead({ route }: ChatScreenProps<'Conversation' | 'ConversationReply'>) {
  useReadsAhead(route.params)
  return null
}

/** A conversation, or with a root one of its threads. */
export function ConversationScreen({ route: { params } }: ChatScreenProps<'Conversation' | 'ConversationReply'>) {
  const page = { conversationId: params.conversation_id, currentPageReplyRootId: params.reply_root_id ?? null }
  useEnsureConversationsRouteExists(params.chat_group_graph_id)
  return (
    // A link only changes the parameters. Nothing that was typed for one conversation may stand in the next.
    <ConversationContextProvider key={pageKeyOf(page)} {...page}>
      <ChatErrorBoundary>
        <Suspense fallback={<DefaultLoading />}>
          <ConversationScreenContent {...params} />
        </Suspense>
        <Listener conversationId={params.conversation_id} />
      </ChatErrorBoundary>
    </ConversationContextProvider>
  )
}

/** Beside the content, so that it listens while that still loads. */
function Listener(conversation: { conversationId: string }) {
  useConversationVexoEvents(conversation)
  useConversationMessagesVexoEvents(conversation)
  return null
}

function ConversationScreenContent(params: ConversationParams) {
  useReadsAhead(params)
  const pages = useConversationMessages(params)
  const { data: conversation, error } = useConversation(params)
  const backgroundColor = useTheme().colors.card
  const paddingBottom = useSafeAreaInsets().bottom
  useHeaderParams(params, conversation)

  if (!conversation || conversation.deleted) return <DeletedConversation />
  // Not thrown: a screen that never shows would never ask again.
  if (isNoAccess(error)) return <ErrorView error={error} />
  const canReply = conversation.memberAbility?.canReply
  return (
    <View style={{ flex: 1, backgroundColor, paddingBottom }}>
      <SeenMarker conversation={conversation} messages={pages.messages} isThread={!!params.reply_root_id} />
      <KeyboardView>
        {/* From the bottom up: a keyboard reaches the field before hundreds of messages. */}
        <View style={styles.upwards}>
          <Suspense>{canReply ? <Composer {...params} /> : <MemberMessagesDisabledBanner />}</Suspense>
          {canReply && conversation.repliesDisabled && <LeaderMessagesDisabledBanner />}
          {pages.messages.length > 0 ? (
            // After a flight all its times and days are others.
            <MessageList key={phoneZone()} conversation={conversation} {...pages} />
          ) : (
            <EmptyConversationBlankState />
          )}
        </View>
      </KeyboardView>
    </View>
  )
}

interface SeenMarkerProps {
  conversation: Conversation
  messages: Message[]
  isThread: boolean
}

function SeenMarker({ conversation, messages, isThread }: SeenMarkerProps) {
  useMarkLatestMessageRead({ conversation, threadMessages: isThread ? messages : undefined })
  useSeenFailures(conversation.id, messages)
  return null
}

/** The header is drawn from the route's parameters. A link to the open conversation takes them away. */
function useHeaderParams(params: ConversationParams, conversation: Conversation | undefined): void {
  const navigation = useChatNavigation<'Conversation'>()
  const isThread = Boolean(params.reply_root_id)
  const title = isThread ? replyTitle(params.reply_root_author_name) : conversation?.title
  const group = conversation?.badges?.[0]
  // Without a name of those who read it, a thread looks like a private conversation.
  const readers = isThread ? conversation?.title : undefined
  const badge = useMemo(
    () => group ?? (readers ? { appName: '', cvnResourceType: readers } : undefined),
    [group, readers],
  )
  const deleted = conversation?.deleted
  const isShown = params.title === title && params.badge === badge && params.deleted === deleted
  useEffect(() => {
    if (!isShown) navigation.setParams({ title, badge, deleted })
  }, [navigation, isShown, title, badge, deleted])
}

const styles = StyleSheet.create({ upwards: { flex: 1, flexDirection: 'column-reverse' } })
