// What the screen says in place of messages, or of the composer.
import { StyleSheet, View, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { ChatBlankState } from '../../display/blank_state'
import { Text } from '../../display/text'
import { useChatNavigation } from '../../routes/chat_routes'
import { useChatTheme } from '../../theme/theme_context'
import { useRepliesEnabled } from '../features'

export const EmptyConversationBlankState = () => (
  <ChatBlankState.Root>
    <ChatBlankState.Imagery name="general.outlinedTextMessage" />
    <ChatBlankState.Content>
      <ChatBlankState.Heading>No messages</ChatBlankState.Heading>
      <ChatBlankState.Text>Conversation is hidden from everyone until you send a message.</ChatBlankState.Text>
    </ChatBlankState.Content>
  </ChatBlankState.Root>
)

export function DeletedConversation() {
  const navigation = useChatNavigation()
  return (
    <ChatBlankState.Root>
      <ChatBlankState.Imagery name="general.outlinedTextMessage" />
      <ChatBlankState.Content>
        <ChatBlankState.Heading>This conversation has been deleted</ChatBlankState.Heading>
      </ChatBlankState.Content>
      <ChatBlankState.Button
        title="Back to conversations"
        accessibilityRole="link"
        accessibilityHint="Navigates back to the conversations list"
        onPress={() => navigation.popTo('Conversations', undefined, { merge: true })}
      />
    </ChatBlankState.Root>
  )
}

function MessagesDisabledBanner({ text, style }: { text: string; style?: ViewStyle }) {
  const { borderColorDefaultBase: borderTopColor, statusNeutralComposedBackground: backgroundColor } =
    useChatTheme().colors
  return (
    <View style={[styles.banner, { borderTopColor, backgroundColor }, style]}>
      <Text variant="tertiary" style={styles.text}>
        {text}
      </Text>
    </View>
  )
}

export const LeaderMessagesDisabledBanner = () => (
  <MessagesDisabledBanner
    text={
      useRepliesEnabled()
        ? 'Only leaders can send messages in this conversation.'
        : 'Replies are frozen for everyone else.'
    }
  />
)

/** Reaches down to the edge of the screen. */
export function MemberMessagesDisabledBanner() {
  const { bottom } = useSafeAreaInsets()
  const text = useRepliesEnabled()
    ? 'Only leaders can send messages, but you can still add reactions.'
    : 'Replies have been disabled by a leader, but you can still add reactions.'
  return (
    <MessagesDisabledBanner text={text} style={{ paddingTop: 16, paddingBottom: 16 + bottom, marginBottom: -bottom }} />
  )
}

const styles = StyleSheet.create({
  banner: { borderTopWidth: 1, paddingVertical: 8, paddingHorizontal: 16 },
  text: { textAlign: 'center' },
})
