import type { Optional } from 'brindo/primitives'
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native'
import { Icon } from '../display/icon'
import { NoRows } from '../display/no_rows'
import { Text } from '../display/text'
import { freshWhileOpening } from '../service/cache/query_client'
import type { Conversation } from '../service/conversations/conversation'
import { useChatTheme } from '../theme/theme_context'
import { ConversationsContextProvider, useConversationsContext } from './conversations_context'
import { ConversationPreview } from './rows/conversation_preview'

type ListProps = { onConversationPress: (conversation: Conversation) => void } & Optional<{
  limit: number
  heightWhileLoading: number
  onLayout: ViewProps['onLayout']
  style: StyleProp<ViewStyle>
  ListHeaderComponent: ReactNode
  /** Shown when there are more than the limit. */
  ListOverflowFooterComponent: ReactNode
}>

export type GroupConversationsProps = ListProps & {
  chat_group_graph_id: string
  /** They are read, and not yet drawn. */
  isAhead?: boolean
}

/** The first conversations of one group, for a page of the app. */
export const GroupConversations = ({ chat_group_graph_id, isAhead, ...props }: GroupConversationsProps) => (
  <ConversationsContextProvider args={{ chat_group_graph_id }} settings={freshWhileOpening}>
    {!isAhead && <GroupConversationList {...props} />}
  </ConversationsContextProvider>
)

function GroupConversationList({
  limit,
  heightWhileLoading,
  onLayout,
  style,
  onConversationPress,
  ListHeaderComponent,
  ListOverflowFooterComponent,
}: ListProps) {
  const { colors } = useChatTheme()
  const { conversations, hasPages, ...list } = useConversationsContext()
  return (
    <View onLayout={onLayout} style={[style, list.isLoading && { minHeight: heightWhileLoading }]}>
      {ListHeaderComponent}
      {conversations.length === 0 && (
        <NoRows reads={[{ ...list, isLoadingError: list.isError && !hasPages }]}>
          <View style={styles.empty}>
            <Icon name="general.textMessage" size={24} color={colors.fillColorNeutral020} />
            <Text variant="secondary">No conversations found</Text>
          </View>
        </NoRows>
      )}
      {conversations.slice(0, limit).map((conversation) => (
        <ConversationPreview
          key={conversation.id}
          conversation={conversation}
          showBadges={false}
          style={styles.row}
          onPress={() => onConversationPress(conversation)}
        />
      ))}
      {conversations.length > (limit ?? 0) && ListOverflowFooterComponent}
    </View>
  )
}

const styles = StyleSheet.create({
  empty: { alignItems: 'center', paddingVertical: 16, gap: 8 },
  row: { borderBottomWidth: 0 },
})
