import { FlashList } from '@shopify/flash-list'
import { type ComponentType, memo, useCallback, useMemo } from 'react'
import { StyleSheet } from 'react-native'
import { ChatBlankState } from '../display/blank_state'
import { NextPage } from '../display/next_page'
import { chatHost } from '../host/host'
import { useChatNavigation } from '../routes/chat_routes'
import { loadMoreOf } from '../service/cache/paged_reads'
import type { Conversation } from '../service/conversations/conversation'
import { asResponseError, isNoAccess } from '../service/requests/response_error'
import { dayAndZone } from '../text/dates'
import { useConversationsContext } from './conversations_context'
import { useConversationsVexoEvents } from './conversations_events'
import { ConversationPreview, ConversationPreviewSkeleton } from './rows/conversation_preview'

type Item = { type: 'loading'; id: string } | { type: 'conversation'; id: string; resource: Conversation }

const loadingItems = [0, 1, 2, 3, 4].map((place): Item => ({ type: 'loading', id: `loading${place}` }))

interface RowProps {
  conversation: Conversation
  showBadges: boolean
  /** By which it tells when the last message came. */
  day: string
}

/** Drawn again only for another record or day: the list below an open conversation hears of everything that happens there. */
const Row = memo(function Row({ conversation, showBadges }: RowProps) {
  const navigation = useChatNavigation()
  const { id, title, badges, deleted } = conversation
  const open = () => navigation.navigate('Conversation', { conversation_id: id, title, badge: badges?.[0], deleted })
  return <ConversationPreview conversation={conversation} showBadges={showBadges} onPress={open} />
})

/** The whole list. It stands inside a `ConversationsContextProvider`. */
export function Conversations({ ListHeaderComponent }: { ListHeaderComponent?: ComponentType }) {
  const { PullToRefresh } = chatHost()
  const list = useConversationsContext()
  useConversationsVexoEvents()

  // What is loaded stays, unless it is no longer for this person. A failure from an earlier visit doesn't count while
  // the list is read again.
  const hasFailed = list.isError && !list.isFetching
  const error = asResponseError(list.error)
  if (hasFailed && (!list.hasPages || isNoAccess(error))) throw error

  const showBadges = !list.args.chat_group_graph_id
  const day = dayAndZone()
  const renderItem = useCallback(
    ({ item }: { item: Item }) =>
      item.type === 'loading' ? (
        <ConversationPreviewSkeleton />
      ) : (
        <Row conversation={item.resource} showBadges={showBadges} day={day} />
      ),
    [showBadges, day],
  )
  const { conversations, isLoading } = list
  const items = useMemo(
    () =>
      isLoading
        ? loadingItems
        : conversations.map((resource): Item => ({ type: 'conversation', id: resource.id, resource })),
    [conversations, isLoading],
  )

  return (
    <FlashList
      data={items}
      keyExtractor={({ id }) => id}
      getItemType={({ type }) => type}
      renderItem={renderItem}
      // The list would follow a row that moves to the top, or hide it above the edge.
      maintainVisibleContentPosition={{ disabled: true }}
      contentContainerStyle={styles.content}
      ListHeaderComponent={ListHeaderComponent}
      ListEmptyComponent={NoConversations}
      refreshControl={
        <PullToRefresh refreshing={list.isRefetching && !list.isFetched} onRefresh={() => void list.refetch()} />
      }
      ListFooterComponent={<NextPage {...list} />}
      // After a failure the list's height changes, which would begin the next try at once.
      onEndReached={list.isFetchNextPageError ? null : loadMoreOf(list)}
    />
  )
}

const NoConversations = () => (
  <ChatBlankState.Root style={styles.empty}>
    <ChatBlankState.Imagery name="general.outlinedTextMessage" />
    <ChatBlankState.Heading>No conversations</ChatBlankState.Heading>
  </ChatBlankState.Root>
)

const styles = StyleSheet.create({ content: { paddingVertical: 16 }, empty: { paddingVertical: 32 } })
