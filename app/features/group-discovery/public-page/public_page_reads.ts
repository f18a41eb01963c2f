import { LogManager } from '@/core-services/monitoring/log_manager'
import { useCache } from '@/core-services/query-cache/cache_hooks'
import { reading } from '@/core-services/query-cache/read_ahead'
import type { Document, Resource } from '@/core-services/requests/json_api'
import { isPassingFailure } from '@/core-services/requests/passing_failure'
import { useGlobalsFor } from '@/core-services/session/globals_context'
import { Request } from '@/core-services/signed-requests/request'
import { buildUrl, groupLink, myGroupBaseUrl } from '../data/addresses'
import { mergeEvents } from '../data/event_rules'
import {
  fetchMyApplications,
  publicGroupFields,
  useGroupTagGroups,
  useGroupTagsForGroup,
  useGroupType,
  useMyGroups,
  useNonMemberGroup,
} from '../data/group_reads'
import { groupsRequest, groupsRequestAll } from '../data/groups_requests'
import type { Group, GroupEvent, Membership } from '../data/records'
import { publicEventFields } from '../public-events/public_event_reads'

/** The public group, or else the person's own one of that name. */
export function useGroup(slug: string | undefined) {
  const asStranger = useNonMemberGroup(slug, { suspense: true })
  const isPublic = !!asStranger.data?.data
  const asMember = useCache<Partial<Document<Group>>>({
    key: ['groupDetailNonMember', 'Me', slug],
    function: () => Request.get(`${myGroupBaseUrl(slug)}?include=location&fields[Group]=${publicGroupFields}`),
    whenFailed: () => ({}),
    enabled: !isPublic,
    suspense: true,
  })
  const { data: group, included: groupIncluded = [] } = (isPublic ? asStranger : asMember).data ?? {}
  return {
    group,
    groupIncluded,
    /** Then a missing group says nothing about the person's access. */
    isUnreachable: isPassingFailure(asStranger.failure) || isPassingFailure(asMember.failure),
    refetch: () => Promise.all([asStranger.refetch(), asMember.refetch()]),
  }
}

/** A list of the page that counts as empty when it can't be read. */
function usePageList<Item>(key: unknown[], read: () => Promise<Document<Resource[]>>) {
  const { data: document, refetch } = useCache({
    key,
    function: read,
    whenFailed: (error) => {
      LogManager.error('group_detail_nonmember#get', { error })
      return { data: [] }
    },
    suspense: true,
  })
  return { records: (document?.data ?? []) as Item[], included: document?.included ?? [], refetch }
}

export function useMyApplications() {
  const { isInGuestMode } = useGlobalsFor('auth')
  const read = async () => (isInGuestMode ? { data: [] } : fetchMyApplications())
  const { records, refetch } = usePageList<Resource>(['groupNonMemberApplications'], read)
  return { applications: records, refetchApplications: refetch }
}

export function useGroupMemberships(group: Group) {
  const read = () => groupsRequestAll(`${groupLink(group, 'memberships')}?fields[Membership]=first_name,role`)
  return { memberships: usePageList<Membership>(['groupNonMemberMemberships', group.id], read).records }
}

const nextThree = { filter: 'upcoming', per_page: 3 }

function useOwnEvents(group: Group) {
  const url = buildUrl(groupLink(group, 'events'), {
    include: 'location',
    ...nextThree,
    'fields[Event]': `image,${publicEventFields},frequency_name,location`,
    'fields[Location]': 'name,strategy,latitude,longitude,full_formatted_address',
  })
  return usePageList<GroupEvent>(['groupNonMemberEvents', group.id], () => groupsRequest(url))
}

function useSharedEvents(group: Group) {
  const url = buildUrl(groupLink(group, 'cross_app_events'), nextThree)
  return usePageList<GroupEvent>(['groupCrossAppEvents', group.id], () => groupsRequest(url))
}

const useMine = () => useMyGroups({ suspense: true })

/** What can begin before the group is there. */
export const readsBesideGroup = (groupType: string | undefined) => [
  useMine,
  useMyApplications,
  ...(groupType ? [reading(useGroupType, groupType), reading(useGroupTagGroups, groupType)] : []),
]

export const readsOfGroup = (group: Group, groupType: string | undefined) => [
  reading(useGroupMemberships, group),
  reading(useGroupType, groupType),
  reading(useGroupTagGroups, groupType),
  reading(useGroupTagsForGroup, groupType, group.id),
  reading(useOwnEvents, group),
  reading(useSharedEvents, group),
]

export function useGroupEvents(group: Group) {
  const own = useOwnEvents(group)
  const shared = useSharedEvents(group)
  return { events: mergeEvents(own.records, shared.records, { limit: 3 }), eventLocations: own.included }
}
