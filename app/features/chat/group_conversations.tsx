import { ApiProvider } from 'chat/core'
import { GroupConversations, type GroupConversationsProps } from 'chat/group-conversations'
import { ChatContextProvider } from './chat_context'

export const AppGroupConversations = (props: GroupConversationsProps) => (
  <ChatContextProvider>
    <ApiProvider>
      <GroupConversations {...props} />
    </ApiProvider>
  </ChatContextProvider>
)
