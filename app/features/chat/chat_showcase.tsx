import { ChatProvider } from 'chat/core'
import { DesignSystemScreen } from 'chat/showcase'
import { configureChat } from './chat_setup'
import { useChatThemeOverride } from './chat_theme'

configureChat()

/** The chat's display components in the app's colours, and with the logos that the app hides. */
export function ChatShowcase() {
  const override = useChatThemeOverride()
  return (
    <ChatProvider value={{ theme: { ...override, theme: { ...override.theme, showBadgeProductLogo: true } } }}>
      <DesignSystemScreen />
    </ChatProvider>
  )
}
