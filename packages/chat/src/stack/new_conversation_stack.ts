import { gatedScreens, textButton } from '../gate/shared_options'
import { ConversationNewScreen } from '../new-conversation/forms/conversation_new_screen'
import {
  ConversationSelectGroupRecipientsScreen,
  ConversationSelectTeamsILeadRecipientsScreen,
} from '../new-conversation/recipients/full_lists'
import { ConversationSelectRecipientsScreen } from '../new-conversation/recipients/select_recipients_screen'
import {
  ConversationFilterReceipientsScreenOptions,
  ConversationFilterRecipientsScreen,
} from '../new-conversation/teams-sheet/filter_recipients_screen'
import type { ChatNavigation, NewConversationRoutes, RecipientParams } from '../routes/chat_routes'
import { createStack } from '../routes/create_stack'

const title = 'New conversation'

const fullListOptions = ({
  navigation,
  route,
}: {
  navigation: Pick<ChatNavigation, 'popTo'>
  route: { params?: RecipientParams | undefined }
}) => ({
  title,
  headerRight: textButton('Cancel', () => navigation.popTo('Conversations', route.params)),
})

export const NewConversationStack = createStack<keyof NewConversationRoutes>({
  ...gatedScreens,
  screens: {
    ConversationSelectRecipients: {
      screen: ConversationSelectRecipientsScreen,
      options: ({ navigation }) => ({
        title,
        headerBackVisible: false,
        headerRight: textButton('Cancel', navigation.goBack),
      }),
    },
    ConversationSelectGroupRecipients: { screen: ConversationSelectGroupRecipientsScreen, options: fullListOptions },
    ConversationSelectTeamsILeadRecipients: {
      screen: ConversationSelectTeamsILeadRecipientsScreen,
      options: fullListOptions,
    },
    ConversationFilterRecipients: {
      screen: ConversationFilterRecipientsScreen,
      options: ConversationFilterReceipientsScreenOptions,
    },
    ConversationNew: {
      screen: ConversationNewScreen,
      options: ({ navigation }) => ({
        title,
        headerBackVisible: false,
        headerRight: textButton('Cancel', () => navigation.getParent()?.goBack()),
      }),
    },
  },
})
