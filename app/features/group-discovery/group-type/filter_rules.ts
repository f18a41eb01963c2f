import type { AppRoutes } from '@/core-services/app-state/routes'
import { relatedId } from '@/core-services/requests/json_api'
import { buildUrl, groupTypeUrl } from '../data/addresses'
import type { Campus, GroupType, Tag, TagGroup } from '../data/records'

/** What narrows the groups of a type. */
export interface Filters {
  selectedTagIds: string[]
  selectedCampusIds: string[]
  searchText: string
  /** Closed and full groups too. */
  showingAllGroups: boolean
}

const idsIn = (text: string | undefined) => (text ?? '').split(',').filter(Boolean)

export function initialFilters(
  link: AppRoutes['GroupTypeDetail'] = {},
  groupType: GroupType,
  defaultCampus?: Campus,
): Filters {
  return {
    selectedTagIds: idsIn(link.tag_id),
    selectedCampusIds: idsIn(link.campus_id || defaultCampus?.id),
    searchText: link['where[name]'] ?? '',
    showingAllGroups: !!groupType.attributes.closed_and_full_groups_visible || !!link.enrollment?.includes('closed'),
  }
}

/** For the service, the campus of the groups that have none. */
const NO_CAMPUS = '0'

export function groupsUrl(slug: string | undefined, filters: Filters, includesGroupsWithoutCampus: boolean): string {
  const { selectedTagIds: tags, selectedCampusIds: campuses, searchText, showingAllGroups } = filters
  return buildUrl(`${groupTypeUrl(slug)}/groups`, {
    enrollment: showingAllGroups ? 'open_signup,request_to_join,closed' : 'open_signup,request_to_join',
    ...(tags.length > 0 && { tag_id: tags.join(',') }),
    ...(campuses.length > 0 && {
      campus_id: [...campuses, ...(includesGroupsWithoutCampus ? [NO_CAMPUS] : [])].join(','),
    }),
    filter: ['enrollment', tags.length > 0 && 'tag', campuses.length > 0 && 'campus'].filter(Boolean).join(','),
    ...(searchText !== '' && { 'where[name]': searchText }),
    'fields[Group]':
      'name,schedule,enrollment_open,header_image,enrollment_localization,members_are_confidential,kirkway_web_url',
  })
}

export const filterCount = ({ selectedTagIds, selectedCampusIds, showingAllGroups }: Filters): number =>
  selectedTagIds.length + selectedCampusIds.length + (showingAllGroups ? 1 : 0)

export function getCampusLabel(campuses: Campus[], selectedIds: string[]): string {
  if (selectedIds.length === 0) return 'All campuses'
  if (selectedIds.length > 1) return `${selectedIds.length} campuses`
  return campuses.find(({ id }) => id === selectedIds[0])?.attributes.name ?? 'Select campus'
}

/** What a row says of the options that are chosen in it. */
export function choiceSummary(options: (Tag | Campus)[], selectedIds: string[]): string | undefined {
  const chosen = options.filter(({ id }) => selectedIds.includes(id))
  return chosen.length > 1 ? `${chosen.length} selected` : chosen[0]?.attributes.name
}

export const tagsOf = (tagGroup: TagGroup, tags: Tag[]): Tag[] =>
  tags
    .filter((tag) => relatedId(tag, 'tag_group') === tagGroup.id)
    .sort((a, b) => (a.attributes.position ?? 0) - (b.attributes.position ?? 0))

export const toggled = (ids: string[], id: string): string[] =>
  ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id]

/** One of the options, or none, in place of whichever of them was chosen. */
export const withOnly = (ids: string[], options: { id: string }[], id: string | undefined): string[] => [
  ...ids.filter((other) => !options.some((option) => option.id === other)),
  ...(id === undefined ? [] : [id]),
]
