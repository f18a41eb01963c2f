// What several screens read.
import { useEffect } from 'react'
import { BUILT_IN_PAGES, builtInPageIsPublished } from '@/app-shell/built_in_pages'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { readAgain } from '@/core-services/query-cache/held_answers'
import { type StandIns, usePages, useRead } from '@/core-services/query-cache/reads'
import { type Document, type Resource, relatedId } from '@/core-services/requests/json_api'
import { Request } from '@/core-services/signed-requests/request'
import { groupTypeUrl, idSegment } from './addresses'
import { groupsRequestAll, withGroupsVersion } from './groups_requests'
import type { Group, GroupType, Tag, TagGroup } from './records'

const options = withGroupsVersion()

export function useGroupType(idOrSlug: string | undefined, standIns?: StandIns<null>): GroupType | null {
  const path = `${groupTypeUrl(idOrSlug)}?fields[GroupType]=name,closed_and_full_groups_visible,description,description_as_plain_text`
  const { data: groupType } = useRead<GroupType | null>({ path, options }, { refetchOnMount: false, ...standIns })
  useEffect(() => {
    LogManager.info('use_group_types', 'useGroupType', { groupTypeIdOrSlug: idOrSlug, url: path, groupType })
  }, [idOrSlug, path, groupType])
  return groupType
}

export const groupTypes = {
  key: ['groups', 'groupTypes'],
  function: async () =>
    (
      await groupsRequestAll(
        '/groups/v2/group_types?order=position&fields[GroupType]=name,description_as_plain_text,slug,kirkway_web_url,position',
      )
    ).data as GroupType[],
}

/** What groups are sorted by. Every page can do without. */
const useTagList = <Item>(path: string): Item[] =>
  usePages<Item>({ path, options }, { isWhole: true, failed: [], refetchOnMount: false }).records

export const useGroupTagGroups = (groupType: string | undefined) =>
  useTagList<TagGroup>(
    `${groupTypeUrl(groupType)}/tag_groups?order=position&fields[TagGroup]=name,multiple_options_enabled`,
  )

export const useGroupTags = (groupType: string | undefined) =>
  useTagList<Tag>(`${groupTypeUrl(groupType)}/tags?fields[Tag]=name,position,tag_group`)

export const useGroupTagsForGroup = (groupType: string | undefined, groupId: string) =>
  useTagList<Tag>(`${groupTypeUrl(groupType)}/groups/${idSegment(groupId)}/tags?fields[Tag]=name,tag_group`)

async function fetchMyGroups(): Promise<Group[]> {
  if (!builtInPageIsPublished(BUILT_IN_PAGES.groups)) return []
  const path = '/groups/v2/me/groups?per_page=100&fields[Group]=name,header_image,abilities,kirkway_web_url'
  return (await Request.get(path))?.data ?? []
}

/** The person's first 100 groups. */
export const myGroups = { key: ['groups', 'myGroups'], function: fetchMyGroups }

/** For what can do without them. */
export const useMyGroups = () => useRead(myGroups, { failed: [], refetchOnMount: false })

export const rereadMyGroups = () => readAgain(myGroups.key)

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
