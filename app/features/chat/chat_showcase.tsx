import { ChatProvider } from 'chat/core'
import { DesignSystemScreen } from 'chat/showcase'
import { configureChat } from './chat_setup'
import { useChatThemeOverride } from './chat_theme'

configureChat()

/** The chat's display components in the app's theme. It needs nobody to be signed in. */
export const ChatShowcase = () => (
  <ChatProvider value={{ theme: useChatThemeOverride() }}>
    <DesignSystemScreen />
  </ChatProvider>
)
