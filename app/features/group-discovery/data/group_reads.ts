// What several screens read. A read that fails gives an empty value, and `failure` tells why.
import { useEffect } from 'react'
import { BUILT_IN_PAGES, builtInPageIsPublished } from '@/app-shell/built_in_pages'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { useCache, useCacheInvalidate } from '@/core-services/query-cache/cache_hooks'
import { type Document, type Resource, relatedId } from '@/core-services/requests/json_api'
import { Request } from '@/core-services/signed-requests/request'
import { groupTypeUrl, idSegment, publicGroupUrl } from './addresses'
import { groupsRequest, groupsRequestAll } from './groups_requests'
import type { Group, GroupType, Tag, TagGroup } from './records'

function useList<Item>(key: unknown[], path: string, suspense = true) {
  return useCache({
    key,
    function: async () => ((await groupsRequestAll(path))?.data ?? []) as Item[],
    whenFailed: () => [],
    suspense,
    refetchOnMount: false,
  })
}

export function useGroupType(groupTypeIdOrSlug: string | undefined) {
  const url = `${groupTypeUrl(groupTypeIdOrSlug)}?fields[GroupType]=name,closed_and_full_groups_visible,description,description_as_plain_text`
  const { data, failure } = useCache<GroupType | null>({
    key: ['groups', 'groupType', groupTypeIdOrSlug],
    function: async () => (await groupsRequest(url))?.data,
    whenFailed: () => null,
    suspense: true,
    refetchOnMount: false,
  })
  const groupType = data ?? undefined
  useEffect(() => {
    LogManager.info('use_group_types', 'useGroupType', { groupTypeIdOrSlug, url, groupType })
  }, [groupTypeIdOrSlug, url, groupType])
  return { groupType, failure }
}

export const useGroupTypes = ({ suspense = false } = {}) =>
  useList<GroupType>(
    ['groups', 'groupTypes'],
    '/groups/v2/group_types?order=position&fields[GroupType]=name,description_as_plain_text,slug,kirkway_web_url,position',
    suspense,
  )

export const useGroupTagGroups = (groupType: string | undefined) =>
  useList<TagGroup>(
    ['groupNonMemberTagGroups', groupType],
    `${groupTypeUrl(groupType)}/tag_groups?order=position&fields[TagGroup]=name,multiple_options_enabled`,
  )

export const useGroupTags = (groupType: string | undefined) =>
  useList<Tag>(['groupNonMemberTags', groupType], `${groupTypeUrl(groupType)}/tags?fields[Tag]=name,position,tag_group`)

export const useGroupTagsForGroup = (groupType: string | undefined, groupId: string) =>
  useList<Tag>(
    ['groupNonMemberTags', groupType, groupId],
    `${groupTypeUrl(groupType)}/groups/${idSegment(groupId)}/tags?fields[Tag]=name,tag_group`,
  )

export const publicGroupFields =
  'name,kirkway_web_url,description,schedule,list_leader_names_publicly,members_are_confidential,header_image,location_type_preference,virtual_location_url,enrollment_open,enrollment_strategy,can_contact,location,campuses,group_type'

export const useNonMemberGroup = (groupSlug: string | undefined, { suspense = false } = {}) =>
  useCache<Partial<Document<Group>>>({
    key: ['groups', 'nonMemberGroup', groupSlug],
    function: async () =>
      (await groupsRequest(
        `${publicGroupUrl(groupSlug)}?include=location,campuses&fields[Group]=${publicGroupFields}`,
      )) ?? {},
    whenFailed: () => ({}),
    suspense,
  })

const myGroupsKey = ['groups', 'myGroups']

async function fetchMyGroups(): Promise<Group[]> {
  if (!builtInPageIsPublished(BUILT_IN_PAGES.groups)) return []
  const path = '/groups/v2/me/groups?per_page=100&fields[Group]=name,header_image,abilities,kirkway_web_url'
  return (await Request.get(path))?.data ?? []
}

export const fetchMyApplications = (): Promise<Document<Resource[]>> =>
  groupsRequestAll('/groups/v2/me/group_applications?fields[GroupApplication]=id,group')

/** The groups that the person belongs to, or has asked to join, by their ids. As the service has it now. */
export async function fetchStandings(): Promise<Map<string, 'member' | 'applicant'>> {
  const [groups, applications] = await Promise.all([fetchMyGroups(), fetchMyApplications()])
  return new Map([
    ...applications.data.map((application) => [relatedId(application, 'group') ?? '', 'applicant'] as const),
    ...groups.map(({ id }) => [id, 'member'] as const),
  ])
}

/** Marks the person's groups as outdated, without reading them. */
export const useMyGroupsInvalidation = () => useCacheInvalidate({ key: myGroupsKey }).invalidate

/** The person's first 100 groups. `clear` marks them as outdated. */
export function useMyGroups({ suspense = false, refetchOnMount = false } = {}) {
  const read = useCache({
    key: myGroupsKey,
    function: fetchMyGroups,
    whenFailed: () => [],
    suspense,
    refetchOnMount,
  })
  return { ...read, clear: useMyGroupsInvalidation() }
}
