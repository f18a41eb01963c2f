import { useEffect, useEffectEvent, useMemo, useRef, useState } from 'react'
import { FlatList, PixelRatio, Platform, StyleSheet, View } from 'react-native'
import { NextPage } from '../../display/next_page'
import { announce, chatHost } from '../../host/host'
import { useConversationContext } from '../../messages/conversation_context'
import { groupMessages, type ListItem } from '../../messages/grouping'
import { spokenText } from '../../messages/markup/simple_markdown'
import { isNewMessage, type Message } from '../../messages/message'
import type { useConversationMessages } from '../../messages/message_reads'
import { MessageRow } from '../../messages/row/message_row'
import { ReplyShadowMessage } from '../../messages/threads/reply_shadow_message'
import { rowKeysOf } from '../../messages/unsent_messages'
import { useChatNavigation } from '../../routes/chat_routes'
import type { Conversation } from '../../service/conversations/conversation'
import { useRepliesEnabled } from '../features'
import { TypingIndicator } from '../typing/typing_indicator'
import { InlineDateSeparator } from './date_separator'
import { JumpToBottomButton } from './jump_to_bottom_button'

const JUMP_BUTTON_DISTANCE = 200

/** On phones, what is being read stays while others write. Browsers see to it by themselves. */
const stayInPlace = {
  minIndexForVisible: 1,
  // Android counts pixels.
  autoscrollToTopThreshold:
    Platform.OS === 'android' ? PixelRatio.getPixelSizeForLayoutSize(JUMP_BUTTON_DISTANCE) : JUMP_BUTTON_DISTANCE,
}

type MessageListProps = ReturnType<typeof useConversationMessages> & { conversation: Conversation }

/** Upside down: it begins at the newest message. */
export function MessageList({ conversation, messages, refetch, ...pages }: MessageListProps) {
  const { PullToRefresh } = chatHost()
  const navigation = useChatNavigation()
  const { conversationId: conversation_id, currentPageReplyRootId } = useConversationContext()
  const inReplyScreen = Boolean(currentPageReplyRootId)
  const repliesEnabled = useRepliesEnabled()
  const items = useMemo(
    () => groupMessages({ ms: messages, inReplyScreen, repliesEnabled }),
    [messages, inReplyScreen, repliesEnabled],
  )
  const rowKeyOf = rowKeysOf(conversation_id)
  const list = useRef<FlatList<ListItem>>(null)
  const [isFarUp, setIsFarUp] = useState(false)
  const [isPulled, setIsPulled] = useState(false)
  // At once: in a browser, rows that are drawn on the way would end the movement far up.
  const showNewest = () => list.current?.scrollToOffset({ offset: 0, animated: false })

  // Whoever writes while reading far up would see neither their message nor its failure.
  const [newest] = messages
  const sentId = newest?.pending && isNewMessage(newest) ? newest.id : undefined
  const onSent = useEffectEvent(showNewest)
  useEffect(() => {
    if (sentId) onSent()
  }, [sentId])

  useSpokenArrivals(messages)

  const canDeleteNonAuthoredMessages = conversation.memberAbility?.canDeleteNonAuthoredMessages ?? false
  const setting = { conversation_id, canDeleteNonAuthoredMessages, inReplyScreen, repliesEnabled }

  function renderItem({ item }: { item: ListItem }) {
    if (item.type === 'DateSeparator') return <InlineDateSeparator date={item.date} />
    if (item.type === 'ReplyShadowMessage')
      return inReplyScreen ? null : <ReplyShadowMessage {...item} conversation_id={conversation_id} />
    return (
      <MessageRow
        {...item}
        {...setting}
        isRead={item.mine && item.id <= (conversation.latestReadMessageSortKey ?? '')}
      />
    )
  }
  function refresh(): void {
    setIsPulled(true)
    refetch().finally(() => setIsPulled(false))
  }

  return (
    <View style={styles.fill}>
      <FlatList
        ref={list}
        testID={inReplyScreen ? 'thread-messages' : 'messages'}
        inverted
        data={items}
        keyExtractor={({ id }) => rowKeyOf(id)}
        renderItem={renderItem}
        maintainVisibleContentPosition={stayInPlace}
        initialNumToRender={15}
        windowSize={7}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
        ListHeaderComponent={<View style={styles.spacer} />}
        ListFooterComponent={<NextPage {...pages} />}
        refreshControl={<PullToRefresh refreshing={isPulled} onRefresh={refresh} />}
        onEndReachedThreshold={0.5}
        // In a browser a covered list has no height, and takes that for its end.
        // After a failure the list's height changes, which would begin the next try at once.
        onEndReached={() => navigation.isFocused() && !pages.isFetchNextPageError && pages.fetchNextPage()}
        scrollEventThrottle={10}
        onScroll={({ nativeEvent }) => setIsFarUp(nativeEvent.contentOffset.y > JUMP_BUTTON_DISTANCE)}
      />
      <JumpToBottomButton visible={isFarUp} onPress={showNewest} />
      <TypingIndicator />
    </View>
  )
}

/** Says what somebody else has written since the list was opened. */
function useSpokenArrivals(messages: Message[]): void {
  const navigation = useChatNavigation()
  const newest = messages.find(({ mine }) => !mine)
  const known = useRef(newest?.id ?? '')
  useEffect(() => {
    // Without the newest one an older one takes its place.
    if (!newest || newest.id <= known.current) return
    known.current = newest.id
    if (navigation.isFocused()) announce(`${newest.author?.name}: ${spokenText(newest.text)}`)
  }, [newest, navigation])
}

const styles = StyleSheet.create({ fill: { flex: 1 }, spacer: { height: 16 } })
