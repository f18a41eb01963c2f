import type { ChatStackRoutes, ConversationsParams } from '../../routes/chat_routes'
import { destructureChatGroupGraphId } from '../../service/conversations/chat_groups'

/** In the list of one group or team there is nobody left to choose. */
export function newConversationTarget(params: ConversationsParams): ChatStackRoutes['New'] {
  const { sourceAppName: source_app_name, sourceId } = destructureChatGroupGraphId(params.chat_group_graph_id)
  if (source_app_name === 'Didivizo')
    return { screen: 'ConversationNew', params: { team_ids: sourceId ? [sourceId] : [], source_app_name, ...params } }
  if (source_app_name === 'Groups')
    return { screen: 'ConversationNew', params: { group_id: sourceId, source_app_name, ...params } }
  return { screen: 'ConversationSelectRecipients', params: { ...params } }
}
