import { ChatBlankState } from '../display/blank_state'
import { useChatNavigation } from '../routes/chat_routes'

export function ChatNotFound() {
  const navigation = useChatNavigation()
  return (
    <ChatBlankState.Root>
      <ChatBlankState.Heading>404</ChatBlankState.Heading>
      <ChatBlankState.Button
        title="Go to Home"
        accessibilityRole="link"
        onPress={() => navigation.popTo('Conversations')}
      />
    </ChatBlankState.Root>
  )
}
