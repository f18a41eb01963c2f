// Everything, with every screen. Who needs less takes "chat/core", "chat/group-conversations" or "chat/showcase".
export { ConversationsScreen } from './conversations/screen/conversations_screen'
export * from './core'
export { ConversationFiltersScreen, ConversationFiltersScreenOptions } from './filters/conversation_filters_screen'
export { AgeCheckUnderageScreen } from './gate/age_check_underage_screen'
export { ScreenLayout } from './gate/screen_layouts'
export { ChatStack } from './routes/chat_stack'
export { NewConversationStack } from './routes/new_conversation_stack'
