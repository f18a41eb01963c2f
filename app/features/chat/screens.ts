export const screens = {
  ChatStack: async () => (await import('./app_chat_stack')).AppChatStack,
}
