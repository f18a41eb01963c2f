import { useChatApiPaginator } from '../cache/paged_reads'
import type { ChatGroup } from './conversation'

/** The parts of an id such as "Groups-Group-7" or "Didivizo-Team-12". */
export function destructureChatGroupGraphId(graphId: string | null | undefined) {
  if (!graphId) return { sourceAppName: undefined, sourceType: undefined, sourceId: undefined }
  const [sourceAppName, sourceType, id] = graphId.split('-')
  return { sourceAppName, sourceType, sourceId: Number(id) }
}

type Source = { source_app_name: string; source_type: string }

export const groupsSource = { source_app_name: 'Groups', source_type: 'Group' }
const teamsSource = { source_app_name: 'Didivizo', source_type: 'Team' }

/** The person's groups or teams, as the chat knows them. */
export const useGroups = (where: Source) =>
  useChatApiPaginator<ChatGroup>({
    url: '/me/groups',
    data: { fields: { Group: [] }, where, perPage: 100 },
    app: 'chat',
  })

export const useCanDisplayGroups = (source: Source): boolean => useGroups(source).data.length > 0

export const useTeams = () => useGroups(teamsSource)

export const useCanDisplayTeams = (): boolean => useCanDisplayGroups(teamsSource)

/** A group as the Groups area knows it. */
export interface GroupsGroup {
  id: string
  name: string
  headerImage?: { thumbnail?: string } | null | undefined
  membershipsCount?: number | undefined
  canCreateConversation?: boolean
}

export const useGroupsGroups = () =>
  useChatApiPaginator<GroupsGroup>({
    url: '/me/groups',
    data: {
      perPage: 100,
      fields: { Group: ['can_create_conversation', 'name', 'header_image', 'memberships_count'] },
      order: 'name',
    },
    app: 'groups',
  })

export const useCanDisplayGroupsGroups = (): boolean => useGroupsGroups().data.length > 0
