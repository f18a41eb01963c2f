import { ApiProvider, ChatStack } from 'chat'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { ChatContextProvider } from './chat_context'

export const AppChatStack = () => (
  <ChatContextProvider>
    <ApiProvider>
      <SetSystemBarsStyles scenario="modal" />
      <ChatStack />
    </ApiProvider>
  </ChatContextProvider>
)
