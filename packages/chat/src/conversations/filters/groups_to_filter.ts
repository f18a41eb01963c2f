import { useMemo } from 'react'
import { loadMoreOf } from '../../service/cache/paged_reads'
import {
  type GroupsGroup,
  groupsSource,
  useGroups,
  useGroupsGroups,
  useTeams,
} from '../../service/conversations/chat_groups'
import type { ChatGroup } from '../../service/conversations/conversation'

export type GroupToFilter = ChatGroup & Pick<GroupsGroup, 'headerImage' | 'membershipsCount'>

/** The chat's groups, with the picture and the size that the Groups area knows of each. */
export function useGroupsToFilter() {
  const chatQuery = useGroups(groupsSource)
  const groupsQuery = useGroupsGroups()
  const groups = useMemo(() => {
    const details = new Map(groupsQuery.data.map((group) => [`Groups-Group-${group.id}`, group]))
    return chatQuery.data.map((group): GroupToFilter => {
      const { headerImage, membershipsCount } = details.get(group.id) ?? {}
      return { ...group, headerImage, membershipsCount }
    })
  }, [chatQuery.data, groupsQuery.data])

  const both = [chatQuery, groupsQuery]
  return {
    ...chatQuery,
    groups,
    fetchNextPage() {
      for (const query of both) loadMoreOf(query)()
    },
    refetch: () => Promise.all(both.map((query) => query.refetch())),
  }
}

export function useTeamsToFilter() {
  const query = useTeams()
  return { ...query, teams: query.data, fetchNextPage: loadMoreOf(query) }
}
