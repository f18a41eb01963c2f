import { Button, space } from 'brindo'
import { View } from 'react-native'
import { useNavigation } from '@/core-services/app-state/routes'
import { GroupConversations } from '@/features/chat'
import { type Group, getChatGroupGraphId } from '@/features/group-discovery'
import { Dispensable } from '@/ui-foundation/errors/dispensable'
import { GroupDashboardActionButton, GroupDashboardCardHeader, useCardStyle } from './dashboard_card'

const inset = { paddingHorizontal: space(2) }

interface ChatCardProps {
  group: Group
  /** It only reads what it is going to show. */
  isAhead?: boolean
}

/** Not drawn until the chat has been loaded, nor when that fails. */
export const GroupsChatCard = (props: ChatCardProps) => (
  <Dispensable>
    <CvnGroupConversations {...props} />
  </Dispensable>
)

function CvnGroupConversations({ group, isAhead = false }: ChatCardProps) {
  const navigation = useNavigation()
  const group_id = Number.parseInt(group.id, 10)
  const chat_group_graph_id = getChatGroupGraphId({ sourceAppName: 'Groups', sourceType: 'Group', sourceId: group_id })

  const begin = () =>
    navigation.navigate('ChatStack', {
      screen: 'New',
      params: { screen: 'ConversationNew', params: { chat_group_graph_id, source_app_name: 'Groups', group_id } },
    })
  const newConversationButton = group.attributes.abilities?.conversations?.can_create && (
    <Button minor secondary adjustsFontSizeToFit icon="general#plus" text="New" onPress={begin} />
  )
  return (
    <GroupConversations
      chat_group_graph_id={chat_group_graph_id}
      isAhead={isAhead}
      limit={3}
      // Its rows bring their own margin.
      style={[useCardStyle(), { paddingHorizontal: 0 }]}
      onConversationPress={({ id }) =>
        navigation.navigate('ChatStack', {
          screen: 'Conversation',
          params: { conversation_id: id, chat_group_graph_id },
          initial: false,
        })
      }
      ListHeaderComponent={
        <View style={inset}>
          <GroupDashboardCardHeader title="Chat" headerRight={newConversationButton} />
        </View>
      }
      ListOverflowFooterComponent={
        <View style={inset}>
          <GroupDashboardActionButton
            text="View all"
            accessibilityLabel="View all conversations"
            onPress={() =>
              navigation.navigate('ChatStack', { screen: 'Conversations', params: { chat_group_graph_id } })
            }
          />
        </View>
      }
    />
  )
}
