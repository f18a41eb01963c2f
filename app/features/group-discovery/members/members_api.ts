import { useEffect } from 'react'
import {
  appEvents,
  EVENT_GROUP_MEMBER_REMOVED,
  EVENT_GROUP_REQUEST_DECIDED,
} from '@/core-services/app-state/app_events'
import { useVexo, useVexoReconnection } from '@/core-services/live/use_vexo'
import { readShownAgain } from '@/core-services/query-cache/held_answers'
import { reading } from '@/core-services/query-cache/read_ahead'
import { usePages, useRead, useReadBehind } from '@/core-services/query-cache/reads'
import { groupLink, myGroupBaseUrl } from '../data/addresses'
import { groupsRequest } from '../data/groups_requests'
import { isVexoMessageForGroup } from '../data/live_messages'
import { canAddMembers, type Group, type Membership } from '../data/records'
import { useOfferedApplications } from '../requests/application_api'

const rootKey = 'groupMembers'

/** Reads the list that is shown again, in place, and forgets the other orders. */
export const refreshMembers = () => void readShownAgain([rootKey])

/** None for somebody who sees the group without belonging to it. */
const useOwnMembership = (group: Group) =>
  useRead<Membership | null>(
    {
      rootKey,
      path: groupLink(group, 'my_membership'),
      params: { 'fields[Membership]': 'first_name,last_name,avatar_url,role' },
    },
    { refused: null },
  )

const useMemberPages = (group: Group, sortBy: string) =>
  usePages<Membership>({
    rootKey,
    path: groupLink(group, 'memberships'),
    params: { sort: sortBy.split(','), per_page: 50, order: sortBy },
  })

export const readsOfMembers = (group: Group, sortBy: string) => [
  reading(useOwnMembership, group),
  reading(useMemberPages, group, sortBy),
  ...(canAddMembers(group) ? [reading(useOfferedApplications, group.id)] : []),
]

export function useMembers(group: Group, sortBy: string) {
  const path = groupLink(group, 'memberships')
  const { data: own } = useOwnMembership(group)
  const pages = useMemberPages(group, sortBy)
  const { data: leaderCount } = useReadBehind<number>({
    key: [rootKey, path, 'leaders'],
    function: async () => (await groupsRequest(`${path}?where[role]=leader&per_page=0`)).meta?.total_count,
  })
  return {
    own,
    pages,
    memberships: pages.records,
    total: (pages.meta['total_count'] ?? 0) as number,
    leaderCount: leaderCount ?? 0,
  }
}

const membershipEvents = ['created', 'updated', 'destroyed'].map(
  (change) => `groups.kirkway.v2.events.membership.${change}`,
)

/** Keeps the members, and the group with its count and the person's abilities, up to date. */
export function useMemberChanges(groupId: string, refetchGroup: () => void): void {
  const refresh = () => {
    refreshMembers()
    refetchGroup()
  }
  useVexo(
    `${myGroupBaseUrl(groupId)}/memberships_vexo_channel/subscribe`,
    `kirkway.groups.group.${groupId}.memberships`,
    membershipEvents,
    (message) => isVexoMessageForGroup(message, groupId) && refresh(),
  )
  useVexoReconnection(refresh)
  useEffect(() => appEvents.on(EVENT_GROUP_MEMBER_REMOVED, refreshMembers), [])
  useEffect(() => appEvents.on(EVENT_GROUP_REQUEST_DECIDED, refreshMembers), [])
}
