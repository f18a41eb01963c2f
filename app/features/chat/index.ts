// The first screen imports this door: nothing here may import the chat package but through `import()`.
export { AppChatProvider } from './app_chat_provider'
export { GroupConversations } from './lazy_group_conversations'
export { loadedChat } from './loaded_chat'
