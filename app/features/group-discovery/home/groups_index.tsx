import { Heading, platformMargin, ScrollView, space } from 'brindo'
import { View } from 'react-native'
import { BUILT_IN_PAGES, builtInPageIsPublished } from '@/app-shell/built_in_pages'
import { useOnceInFront } from '@/app-shell/hooks/use_once_in_front'
import { useTitle } from '@/app-shell/hooks/use_title'
import { useNavigation } from '@/core-services/app-state/routes'
import { usePromise } from '@/core-services/app-state/use_promise'
import { PublishingStore } from '@/core-services/publishing/publishing_store'
import { resetFailedReads } from '@/core-services/query-cache/failed_reads'
import { readAgain } from '@/core-services/query-cache/held_answers'
import { useRead } from '@/core-services/query-cache/reads'
import { PullToRefresh } from '@/platform/gestures/pull_to_refresh'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { NotFoundWithHeader } from '@/ui-foundation/empty-states/not_found'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { groupTypes, myGroups } from '../data/group_reads'
import type { Group } from '../data/records'
import { Screen } from '../parts/screen'
import { GroupTypeItem } from './group_type_item'
import { inShownOrder } from './group_types'
import { MyGroups } from './my_groups'
import { GroupIndexGroupsListSkeleton, GroupIndexMyGroupsSkeleton } from './skeletons'

export function GroupsIndex() {
  useTitle(PublishingStore.labelForURI('/groups', 'Groups'))
  if (!builtInPageIsPublished(BUILT_IN_PAGES.groups)) return <NotFoundWithHeader />
  return (
    <Screen>
      <SetSystemBarsStyles scenario="default" />
      <Lists />
    </Screen>
  )
}

/** A pull also asks for what could not be read. */
const readAnew = () => Promise.all([resetFailedReads(), readAgain(['groups'])])

function Lists() {
  const { resolve: pull, isPending: isPulled } = usePromise(readAnew)
  return (
    <ScrollView
      contentContainerStyle={{ flexGrow: 1 }}
      refreshControl={<PullToRefresh refreshing={isPulled} onRefresh={() => void pull()} />}
    >
      <View>
        <Loaded what="your groups" icon="groups" loading={<GroupIndexMyGroupsSkeleton />}>
          <MyGroups />
        </Loaded>
      </View>
      <Loaded what="the groups" icon="groups" loading={<GroupIndexGroupsListSkeleton />}>
        <GroupTypes />
      </Loaded>
    </ScrollView>
  )
}

function GroupTypes() {
  const navigation = useNavigation()
  const types = useRead(groupTypes, { refused: [], refetchOnMount: false })
  const mine = useRead<Group[] | null>(myGroups, { refused: [], failed: null, refetchOnMount: false })
  const shownTypes = inShownOrder(types.data)

  // Nothing to choose from. A list that is being read again doesn't prove that the person has no groups.
  const onlyType = shownTypes.length === 1 && mine.data?.length === 0 ? shownTypes[0] : undefined
  useOnceInFront(!!onlyType && !mine.isFetching, () =>
    navigation.popTo('GroupTypeDetail', { group_type_slug: onlyType?.attributes.slug ?? onlyType?.id }),
  )
  if (onlyType) return <GroupIndexGroupsListSkeleton />

  if (shownTypes.length === 0) {
    if (types.isFetching) return <GroupIndexMyGroupsSkeleton />
    return <BlankState iconName="groups" message="We don't have any groups available to browse yet." />
  }
  return (
    <>
      {mine.data?.length !== 0 && (
        <Heading level={2} style={{ marginTop: space(4), paddingHorizontal: platformMargin }}>
          Find a Group
        </Heading>
      )}
      {shownTypes.map((groupType) => (
        <GroupTypeItem key={groupType.id} groupType={groupType} />
      ))}
    </>
  )
}
