import { type RecipientParams, useChatNavigation, useChatRoute } from '../../routes/chat_routes'
import { type GroupsGroup, useGroupsGroups } from '../../service/conversations/chat_groups'
import type { ServiceTypeWithTeams } from '../service_types'

/** Hands a choice on to the form, with whatever this screen was given. */
export function useRecipientChoice() {
  const navigation = useChatNavigation()
  const { params } = useChatRoute<'ConversationSelectRecipients'>()
  const openForm = (choice: RecipientParams) => navigation.navigate('ConversationNew', { ...choice, ...params })
  return {
    chooseGroup: ({ id }: GroupsGroup) => openForm({ group_id: id, source_app_name: 'Groups' }),
    chooseTeams: (teams: ServiceTypeWithTeams['teams']) =>
      openForm({ team_ids: teams.map(({ id }) => id), source_app_name: 'Didivizo' }),
  }
}

/** Those in which the person may start a conversation. */
export function useEligibleGroups() {
  const { data, ...query } = useGroupsGroups()
  const groups = data.filter(({ canCreateConversation }) => canCreateConversation)
  return { groups, hasOthers: groups.length < data.length, query }
}
