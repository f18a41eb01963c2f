import { useLayoutEffect, useRef, useState } from 'react'
import { BUILT_IN_PAGES, builtInPageIsPublished } from '@/app-shell/built_in_pages'
import { useModal } from '@/app-shell/hooks/use_toggle'
import { type AppRoutes, type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { ReadAhead, reading } from '@/core-services/query-cache/read_ahead'
import { useCurrentCampus } from '@/core-services/session/session_context'
import { announce } from '@/platform/device/announce'
import { NotFoundWithHeader } from '@/ui-foundation/empty-states/not_found'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { pluralize } from '@/ui-foundation/pluralize'
import { useGroupTagGroups, useGroupTags, useGroupType } from '../data/group_reads'
import type { GroupType } from '../data/records'
import { GroupNotFound } from '../parts/group_not_found'
import { Screen } from '../parts/screen'
import { GroupsFilterView } from './filter_bar'
import { type Filters, initialFilters } from './filter_rules'
import { FilterModal } from './filter_sheet'
import { GroupList, GroupLoadingFallback } from './group_list'
import { GroupTypeDetailContext } from './group_type_context'
import { useCampuses, useDefaultCampusEnabled } from './group_type_reads'
import { GroupTypeSkeleton } from './skeletons'

type Link = { link: AppRoutes['GroupTypeDetail'] }

export function GroupTypeDetail({ route: { params } }: ScreenProps<'GroupTypeDetail'>) {
  if (!builtInPageIsPublished(BUILT_IN_PAGES.groups)) return <NotFoundWithHeader type="page" />
  const slug = params?.group_type_slug
  return (
    <Screen style={{ overflow: 'hidden' }}>
      <ReadAhead
        key={`ahead ${slug}`}
        hooks={[reading(useGroupTags, slug), reading(useGroupTagGroups, slug), useCampuses]}
      />
      {/* Another type starts with fresh filters. */}
      <Loaded key={slug} what="these groups" icon="groups" loading={<GroupTypeSkeleton />}>
        <GroupTypeOfLink link={params} />
      </Loaded>
    </Screen>
  )
}

function GroupTypeOfLink({ link }: Link) {
  const navigation = useNavigation()
  const groupType = useGroupType(link?.group_type_slug, { refused: null })
  const title = groupType?.attributes.name ?? ''
  useLayoutEffect(() => navigation.setOptions({ title, animation: 'none' }), [navigation, title])

  if (!groupType) return <GroupNotFound message="This group type is currently unavailable" />
  return <FilteredGroups link={link} groupType={groupType} />
}

function FilteredGroups({ link, groupType }: Link & { groupType: GroupType }) {
  const slug = link?.group_type_slug
  const tags = useGroupTags(slug)
  const tagGroups = useGroupTagGroups(slug)
  const campuses = useCampuses()
  // The groups area has ids of its own for campuses: only the names agree.
  const ownCampusName = useCurrentCampus().attributes?.['name']
  const ownCampus = campuses.find(({ attributes }) => attributes.name === ownCampusName)
  const defaultCampus = useDefaultCampusEnabled() ? ownCampus : undefined
  const [firstFilters] = useState(() => initialFilters(link, groupType, defaultCampus))
  const [filters, setFilters] = useState(firstFilters)
  const filterModal = useModal()
  const hasWidened = useRef(false)
  const filtersKey = JSON.stringify(filters)
  const [found, setFound] = useState<{ filtersKey: string; total: number }>()

  const applyFilters = (changes: Partial<Filters>) => setFilters((applied) => ({ ...applied, ...changes }))
  const handleEnrollmentStatus = (showingAllGroups: boolean) => applyFilters({ showingAllGroups })
  const clearFilters = () => applyFilters({ selectedTagIds: [], selectedCampusIds: [], showingAllGroups: false })
  const noteFound = (total: number) => {
    setFound({ filtersKey, total })
    if (total === 0 && !hasWidened.current) {
      hasWidened.current = true
      // Closed and full groups are looked at too, and the next list is told of.
      if (!filters.showingAllGroups) return handleEnrollmentStatus(true)
    }
    if (filters !== firstFilters) announce(`${pluralize(total, 'group')} found`)
  }

  return (
    <GroupTypeDetailContext
      value={{
        groupType,
        campuses,
        tagGroups,
        tags,
        ...filters,
        findsNothing: found?.filtersKey === filtersKey && found.total === 0,
        applyFilters,
        handleEnrollmentStatus,
        clearFilters,
        filterModal,
      }}
    >
      <GroupsFilterView />
      <Loaded key={filtersKey} followsTicks what="these groups" icon="groups" loading={<GroupLoadingFallback />}>
        <GroupList slug={slug} filters={filters} onFound={noteFound} />
      </Loaded>
      <FilterModal />
    </GroupTypeDetailContext>
  )
}
