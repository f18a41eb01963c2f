import { Banner } from '../../display/banners/banner'
import type { ChatScreenProps } from '../../routes/chat_routes'
import { GroupsForm } from './groups_form'
import { ServicesForm } from './services_form'

export function ConversationNewScreen({ route }: ChatScreenProps<'ConversationNew'>) {
  const { source_app_name, group_id, chat_group_graph_id, team_ids, plan_id, team_filter_type } = route.params ?? {}
  if (source_app_name === 'Groups' && group_id)
    return <GroupsForm key={group_id} groupId={group_id} chat_group_graph_id={chat_group_graph_id} />
  if (source_app_name === 'Didivizo')
    return <ServicesForm initialTeamIds={team_ids} initialPlanId={plan_id} teamFilterType={team_filter_type} />
  return <SourceAppErrorCard />
}

export const SourceAppErrorCard = () => (
  <Banner
    appearance="error"
    heading="Invalid Source App"
    description="Something went wrong, try going back and selecting the recipient again."
    style={{ margin: 16 }}
  />
)
