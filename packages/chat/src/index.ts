// Everything, with every screen. Who needs less takes "chat/core", "chat/group-conversations" or "chat/showcase".

export { GroupConversations } from './conversations/group_conversations'
export { ConversationsScreen } from './conversations/screen/conversations_screen'
export * from './core'
export { ConversationFiltersScreen, ConversationFiltersScreenOptions } from './filters/conversation_filters_screen'
export { AgeCheckUnderageScreen } from './gate/age_check_underage_screen'
export { ScreenLayout } from './gate/screen_layouts'
export { ConversationNewScreen } from './new-conversation/forms/conversation_new_screen'
export * from './new-conversation/recipients/full_lists'
export { ConversationSelectRecipientsScreen } from './new-conversation/recipients/select_recipients_screen'
export * from './new-conversation/teams-sheet/filter_recipients_screen'
export { ChatStack } from './routes/chat_stack'
export { NewConversationStack } from './routes/new_conversation_stack'
