import { ApiProvider, ChatStack } from 'chat'
import { LoggedInGuard } from '@/app-shell/guards/logged_in_guard'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { ChatContextProvider } from './chat_context'

export const AppChatStack = () => (
  <LoggedInGuard>
    <ChatContextProvider>
      <ApiProvider>
        <SetSystemBarsStyles scenario="modal" />
        <ChatStack />
      </ApiProvider>
    </ChatContextProvider>
  </LoggedInGuard>
)
