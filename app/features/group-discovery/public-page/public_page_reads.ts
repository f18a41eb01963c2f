import { LogManager } from '@/core-services/monitoring/log_manager'
import { reading } from '@/core-services/query-cache/read_ahead'
import { readDocument, usePages, useRead } from '@/core-services/query-cache/reads'
import type { Document } from '@/core-services/requests/json_api'
import { isPassingFailure } from '@/core-services/requests/passing_failure'
import { useGlobalsFor } from '@/core-services/session/globals_context'
import { buildUrl, groupLink, myGroupBaseUrl, publicGroupUrl } from '../data/addresses'
import { mergeEvents } from '../data/event_rules'
import {
  fetchMyApplications,
  useGroupTagGroups,
  useGroupTagsForGroup,
  useGroupType,
  useMyGroups,
} from '../data/group_reads'
import { withGroupsVersion } from '../data/groups_requests'
import type { Group, GroupEvent, Membership } from '../data/records'
import { publicEventFields } from '../public-events/public_event_reads'

const options = withGroupsVersion()

const groupFields =
  'name,kirkway_web_url,description,schedule,list_leader_names_publicly,members_are_confidential,header_image,location_type_preference,virtual_location_url,enrollment_open,enrollment_strategy,can_contact,location,campuses,group_type'

/** The public group, or else the person's own one of that name. */
async function fetchGroup(slug: string | undefined): Promise<Document<Group>> {
  const path = `${publicGroupUrl(slug)}?include=location,campuses&fields[Group]=${groupFields}`
  try {
    return await readDocument(path, options)
  } catch (failure) {
    if (isPassingFailure(failure)) throw failure
    return readDocument(`${myGroupBaseUrl(slug)}?include=location&fields[Group]=${groupFields}`)
  }
}

/** Nothing for a group that the person may not see. */
export const useGroup = (slug: string | undefined) =>
  useRead<Document<Group> | null>({ key: ['publicGroup', slug], function: () => fetchGroup(slug) }, { refused: null })
    .data

/** Each list of the page counts as empty when it can't be read. */
const onFailure = (error: unknown) => LogManager.error('group_detail_nonmember#get', { error })

export function useMyApplications() {
  const { isInGuestMode } = useGlobalsFor('auth')
  const read = async () => (isInGuestMode ? [] : (await fetchMyApplications()).data)
  return useRead({ key: ['groupNonMemberApplications'], function: read, onFailure }, { failed: [] })
}

export function useGroupMemberships(group: Group): Membership[] {
  const path = `${groupLink(group, 'memberships')}?fields[Membership]=first_name,role`
  return usePages<Membership>({ path, options, onFailure }, { isWhole: true, failed: [] }).records
}

const nextThree = { filter: 'upcoming', per_page: 3 }

function useOwnEvents(group: Group) {
  const path = buildUrl(groupLink(group, 'events'), {
    include: 'location',
    ...nextThree,
    'fields[Event]': `image,${publicEventFields},frequency_name,location`,
    'fields[Location]': 'name,strategy,latitude,longitude,full_formatted_address',
  })
  return useRead<GroupEvent[]>({ path, options, onFailure }, { failed: [] })
}

function useSharedEvents(group: Group) {
  const path = buildUrl(groupLink(group, 'cross_app_events'), nextThree)
  return useRead<GroupEvent[]>({ path, options, onFailure }, { failed: [] })
}

/** What can begin before the group is there. */
export const readsBesideGroup = (groupType: string | undefined) => [
  useMyGroups,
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
  return { events: mergeEvents(own.data, shared.data, { limit: 3 }), eventLocations: own.included }
}
