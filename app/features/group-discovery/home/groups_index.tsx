import { space } from 'brindo'
import { Suspense } from 'react'
import { FlatList, View } from 'react-native'
import { BUILT_IN_PAGES, builtInPageIsPublished } from '@/app-shell/built_in_pages'
import { useOnceInFront } from '@/app-shell/hooks/use_once_in_front'
import { useTitle } from '@/app-shell/hooks/use_title'
import { useNavigation } from '@/core-services/app-state/routes'
import { PublishingStore } from '@/core-services/publishing/publishing_store'
import { resetFailedReads } from '@/core-services/query-cache/failed_reads'
import { ReadAhead } from '@/core-services/query-cache/read_ahead'
import { isPassingFailure } from '@/core-services/requests/passing_failure'
import { PullToRefresh } from '@/platform/gestures/pull_to_refresh'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { NotFoundWithHeader } from '@/ui-foundation/empty-states/not_found'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { useGroupTypes, useMyGroups } from '../data/group_reads'
import { LoadFailed } from '../parts/load_failed'
import { Screen } from '../parts/screen'
import { GroupTypeItem } from './group_type_item'
import { inShownOrder } from './group_types'
import { MyGroupsHeader } from './my_groups'
import { GroupIndexGroupsListSkeleton, GroupIndexMyGroupsSkeleton } from './skeletons'

export function GroupsIndex() {
  useTitle(PublishingStore.labelForURI('/groups', 'Groups'))
  if (!builtInPageIsPublished(BUILT_IN_PAGES.groups)) return <NotFoundWithHeader />
  return (
    <Screen>
      <SetSystemBarsStyles scenario="default" />
      <ReadAhead hooks={[useTypes, useMine]} />
      <Suspense fallback={<Loading />}>
        <Loaded />
      </Suspense>
    </Screen>
  )
}

const Loading = () => (
  <>
    <GroupIndexMyGroupsSkeleton />
    <GroupIndexGroupsListSkeleton />
  </>
)

const useTypes = () => useGroupTypes({ suspense: true })
const useMine = () => useMyGroups({ suspense: true, refetchOnMount: true })

function Loaded() {
  const navigation = useNavigation()
  const types = useTypes()
  const mine = useMine()
  const groupTypes = inShownOrder(types.data ?? [])
  const myGroups = mine.data ?? []
  const isReloading = types.isRefetching || mine.isRefetching

  // Nothing to choose from. A list that failed, or is being read again, doesn't prove that the person has no groups.
  const onlyType = groupTypes.length === 1 && myGroups.length === 0 && !mine.failure ? groupTypes[0] : undefined
  useOnceInFront(!!onlyType && !mine.isFetching, () =>
    navigation.popTo('GroupTypeDetail', { group_type_slug: onlyType?.attributes.slug ?? onlyType?.id }),
  )
  if (onlyType) return <Loading />

  return (
    <FlatList
      data={groupTypes}
      renderItem={({ item }) => <GroupTypeItem groupType={item} />}
      ListHeaderComponent={
        myGroups.length > 0 ? (
          <MyGroupsHeader myGroups={myGroups} groupTypes={groupTypes} />
        ) : isPassingFailure(mine.failure) && groupTypes.length > 0 ? (
          <View style={{ paddingBottom: space(3) }}>
            <LoadFailed what="your groups" onPress={resetFailedReads} />
          </View>
        ) : undefined
      }
      ListEmptyComponent={
        isReloading ? (
          <GroupIndexMyGroupsSkeleton />
        ) : isPassingFailure(types.failure) ? (
          <LoadFailed what="the groups" onPress={resetFailedReads} />
        ) : (
          <BlankState iconName="groups" message="We don't have any groups available to browse yet." />
        )
      }
      contentContainerStyle={{ flexGrow: 1 }}
      refreshControl={
        <PullToRefresh refreshing={isReloading} onRefresh={() => void Promise.all([types.refetch(), mine.refetch()])} />
      }
    />
  )
}
