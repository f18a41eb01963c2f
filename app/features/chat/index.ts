// The first screen imports this door: nothing here may import the chat package but through `import()`.
import { lazyView } from '@/ui-foundation/lazy_view'

export { AppChatProvider } from './app_chat_provider'
export { loadedChat } from './loaded_chat'

/** The first conversations of one group. It brings the chat's context along. */
export const GroupConversations = lazyView(async () => (await import('./group_conversations')).AppGroupConversations)
