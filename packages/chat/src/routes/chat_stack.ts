import { ConversationsScreen } from '../conversations/screen/conversations_screen'
import { getFormSheetScreenOptions } from '../display/form_sheet'
import { ConversationFiltersScreen, ConversationFiltersScreenOptions } from '../filters/conversation_filters_screen'
import { useMayQualifyByAge } from '../gate/current_person'
import type { ChatOptionsProps, ChatStackRoutes } from './chat_routes'
import { createStack } from './create_stack'
import { NewConversationStack } from './new_conversation_stack'
import { PlaceholderScreen } from './placeholder_screen'
import { backButton, closeButton, gatedScreens, textButton } from './shared_options'

/** A conversation that was opened for a group leads back to that group's list. */
function leaveConversation({ navigation, route }: ChatOptionsProps<'Conversation'>): void {
  const { chat_group_graph_id } = route.params
  if (chat_group_graph_id) navigation.popTo('Conversations', { chat_group_graph_id })
  else navigation.goBack()
}

export const ChatStack = createStack<keyof ChatStackRoutes>({
  ...gatedScreens,
  screens: {
    Conversations: {
      screen: ConversationsScreen,
      options: ({ navigation, route }) => ({
        title: route.params?.title ?? 'Chat',
        headerBackVisible: false,
        headerRight: closeButton(navigation.goBack),
      }),
    },
    ConversationFilters: { screen: ConversationFiltersScreen, options: ConversationFiltersScreenOptions },
    Conversation: {
      screen: PlaceholderScreen,
      options: ({ navigation, route }) => ({
        title: route.params.title ?? 'Conversation',
        headerLeft: backButton(() => leaveConversation({ navigation, route })),
        headerRight: closeButton(() => navigation.getParent()?.goBack()),
      }),
    },
    ConversationReply: {
      screen: PlaceholderScreen,
      options: ({ navigation, route }) => ({
        title: route.params.title ?? 'Reply',
        headerLeft: backButton(navigation.goBack),
      }),
    },
    TeamConversation: {
      screen: PlaceholderScreen,
      if: useMayQualifyByAge,
      options: { title: 'Finding conversation...', animation: 'none' },
    },
    ConversationDetails: {
      screen: PlaceholderScreen,
      options: ({ navigation }) => ({
        presentation: 'modal',
        title: 'Conversation details',
        headerRight: textButton('Done', navigation.goBack),
      }),
    },
    New: {
      screen: NewConversationStack,
      if: useMayQualifyByAge,
      options: { presentation: 'modal', headerShown: false },
    },
    SendGiphy: { screen: PlaceholderScreen, options: getFormSheetScreenOptions() },
    MessageActions: { screen: PlaceholderScreen, options: getFormSheetScreenOptions() },
    AttachmentActions: { screen: PlaceholderScreen, options: getFormSheetScreenOptions() },
    Reactions: { screen: PlaceholderScreen, options: getFormSheetScreenOptions() },
    MessageReadReceipts: { screen: PlaceholderScreen, options: getFormSheetScreenOptions() },
    BugReport: { screen: PlaceholderScreen, options: { presentation: 'modal', title: 'Report a bug' } },
    GetHelp: {
      screen: PlaceholderScreen,
      options: ({ navigation }) => ({
        presentation: 'modal',
        title: 'Get help',
        headerBackVisible: false,
        headerRight: textButton('Close', navigation.goBack),
      }),
    },
    NotFound: { screen: PlaceholderScreen, options: { title: '404' }, linking: { path: '*' } },
  },
})
