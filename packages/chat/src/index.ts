// Everything, with every screen. Who needs less takes "chat/core", "chat/group-conversations" or "chat/showcase".

export { SendGiphyScreen, SendGiphyScreenOptions } from './conversation/composer/gifs/send_giphy_screen'
export { ConversationDetailsScreen } from './conversation/details/conversation_details_screen'
export { ConversationScreen } from './conversation/screen/conversation_screen'
export { ConversationScreenTitle } from './conversation/screen/conversation_title'
export {
  AttachmentActionsScreen,
  AttachmentActionsScreenOptions,
} from './conversation/sheets/attachment_actions_screen'
export { MessageActionsScreen, MessageActionsScreenOptions } from './conversation/sheets/message_actions_screen'
export {
  MessageReadReceiptsScreen,
  MessageReadReceiptsScreenOptions,
} from './conversation/sheets/message_read_receipts_screen'
export { ReactionsScreen, ReactionsScreenOptions } from './conversation/sheets/reactions_screen'
export { TeamConversationScreen } from './conversation/team_conversation_screen'
export {
  ConversationFiltersScreen,
  ConversationFiltersScreenOptions,
} from './conversations/filters/conversation_filters_screen'
export { GroupConversations } from './conversations/group_conversations'
export { ConversationsScreen } from './conversations/screen/conversations_screen'
export * from './core'
export { AgeCheckUnderageScreen } from './gate/age_check_underage_screen'
export { ScreenLayout } from './gate/screen_layouts'
export { BugReportScreen, BugReportScreenOptions } from './help/bug-report/bug_report_screen'
export { ChatNotFound } from './help/not_found_screen'
export { groupMessages } from './messages/grouping'
export { ConversationNewScreen } from './new-conversation/forms/conversation_new_screen'
export * from './new-conversation/recipients/full_lists'
export { ConversationSelectRecipientsScreen } from './new-conversation/recipients/select_recipients_screen'
export * from './new-conversation/teams-sheet/filter_recipients_screen'
export { ChatStack } from './stack/chat_stack'
export { NewConversationStack } from './stack/new_conversation_stack'
