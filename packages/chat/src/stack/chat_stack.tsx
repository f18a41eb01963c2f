import { phone } from 'brindo/host'
import { SendGiphyScreen, SendGiphyScreenOptions } from '../conversation/composer/gifs/send_giphy_screen'
import { ConversationDetailsScreen } from '../conversation/details/conversation_details_screen'
import { ConversationAhead, ConversationScreen } from '../conversation/screen/conversation_screen'
import { ConversationScreenTitle, TitleWithBadge } from '../conversation/screen/conversation_title'
import {
  AttachmentActionsScreen,
  AttachmentActionsScreenOptions,
} from '../conversation/sheets/attachment_actions_screen'
import { MessageActionsScreen, MessageActionsScreenOptions } from '../conversation/sheets/message_actions_screen'
import {
  MessageReadReceiptsScreen,
  MessageReadReceiptsScreenOptions,
} from '../conversation/sheets/message_read_receipts_screen'
import { ReactionsScreen, ReactionsScreenOptions } from '../conversation/sheets/reactions_screen'
import { TeamConversationScreen } from '../conversation/team_conversation_screen'
import {
  ConversationFiltersScreen,
  ConversationFiltersScreenOptions,
} from '../conversations/filters/conversation_filters_screen'
import { ConversationsAhead, ConversationsScreen } from '../conversations/screen/conversations_screen'
import { useMayQualifyByAge } from '../gate/current_person'
import { backButton, closeButton, gatedLayout, gatedScreens, textButton } from '../gate/shared_options'
import { BugReportScreen, BugReportScreenOptions } from '../help/bug-report/bug_report_screen'
import { GetHelpScreen } from '../help/get_help_screen'
import { ChatNotFound } from '../help/not_found_screen'
import type { ChatOptionsProps, ChatStackRoutes } from '../routes/chat_routes'
import { createStack } from '../routes/create_stack'
import { NewConversationStack } from './new_conversation_stack'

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
      layout: gatedLayout(ConversationsAhead),
      options: ({ navigation, route }) => ({
        title: route.params?.title ?? 'Chat',
        headerBackVisible: false,
        headerRight: closeButton(navigation.goBack),
      }),
    },
    ConversationFilters: { screen: ConversationFiltersScreen, options: ConversationFiltersScreenOptions },
    Conversation: {
      screen: ConversationScreen,
      layout: gatedLayout(ConversationAhead),
      options: ({ navigation, route }) => ({
        title: route.params.title ?? 'Conversation',
        headerTitle: (props) => (
          <ConversationScreenTitle
            {...props}
            conversation_id={route.params.conversation_id}
            badge={route.params.badge}
            deleted={route.params.deleted === true}
          />
        ),
        headerLeft: backButton(() => leaveConversation({ navigation, route })),
        headerRight: closeButton(() => navigation.getParent()?.goBack()),
      }),
    },
    ConversationReply: {
      screen: ConversationScreen,
      layout: gatedLayout(ConversationAhead),
      options: ({ navigation, route }) => ({
        title: route.params.title ?? 'Reply',
        headerTitle: (props) => <TitleWithBadge {...props} badge={route.params.badge} />,
        headerLeft: backButton(navigation.goBack),
      }),
    },
    TeamConversation: {
      screen: TeamConversationScreen,
      if: useMayQualifyByAge,
      options: { title: 'Finding conversation...', animation: 'none' },
    },
    ConversationDetails: {
      screen: ConversationDetailsScreen,
      options: ({ navigation }) => ({
        presentation: 'modal',
        title: 'Conversation details',
        // An iPhone draws no way back here, and what is typed holds the sheet.
        ...(phone() === 'ios' && { headerLeft: textButton('Cancel', navigation.goBack) }),
        headerRight: textButton('Done', navigation.goBack),
      }),
    },
    New: {
      screen: NewConversationStack,
      if: useMayQualifyByAge,
      options: { presentation: 'modal', headerShown: false },
    },
    SendGiphy: { screen: SendGiphyScreen, options: SendGiphyScreenOptions },
    MessageActions: { screen: MessageActionsScreen, options: MessageActionsScreenOptions },
    AttachmentActions: { screen: AttachmentActionsScreen, options: AttachmentActionsScreenOptions },
    Reactions: { screen: ReactionsScreen, options: ReactionsScreenOptions },
    MessageReadReceipts: { screen: MessageReadReceiptsScreen, options: MessageReadReceiptsScreenOptions },
    BugReport: { screen: BugReportScreen, options: BugReportScreenOptions },
    GetHelp: {
      screen: GetHelpScreen,
      options: ({ navigation }) => ({
        presentation: 'modal',
        title: 'Get help',
        headerBackVisible: false,
        headerRight: textButton('Close', navigation.goBack),
      }),
    },
    NotFound: { screen: ChatNotFound, options: { title: '404' }, linking: { path: '*' } },
  },
})
