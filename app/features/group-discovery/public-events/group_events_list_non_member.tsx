import { FlashList } from '@shopify/flash-list'
import { Heading, platformMargin, space } from 'brindo'
import { Suspense } from 'react'
import { useOnceInFront } from '@/app-shell/hooks/use_once_in_front'
import { useTitle } from '@/app-shell/hooks/use_title'
import { type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { isPassingFailure } from '@/core-services/requests/passing_failure'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { alertNoAccess } from '../data/leaving'
import { type Group, handedRecord } from '../data/records'
import { GroupDetailSkeleton } from '../parts/group_detail_skeleton'
import { LoadFailed } from '../parts/load_failed'
import { Screen } from '../parts/screen'
import { GroupEventsListItem } from './group_events_list_item'
import { useGroupById, useUpcomingEvents } from './public_event_reads'

export function GroupEventsListNonMember({ route: { params } }: ScreenProps<'GroupEventsListNonMember'>) {
  const group = handedRecord(params?.group, params?.group_id)
  useTitle(group?.attributes['name'] ?? '')
  return (
    <Screen>
      <Suspense key={params?.group_id} fallback={<GroupDetailSkeleton member graphic="square" />}>
        {group ? <EventList group={group} /> : <EventsOfLink groupId={params?.group_id} />}
      </Suspense>
    </Screen>
  )
}

function EventsOfLink({ groupId }: { groupId: string | undefined }) {
  const navigation = useNavigation()
  const { data, failure, refetch } = useGroupById(groupId)
  const group = data?.data
  const isUnreachable = isPassingFailure(failure)
  useTitle(group?.attributes.name ?? '')
  useOnceInFront(!group && !isUnreachable, () => {
    alertNoAccess(failure)
    navigation.replace('Groups')
  })
  return group ? <EventList group={group} /> : isUnreachable && <LoadFailed onPress={refetch} />
}

function EventList({ group }: { group: Group }) {
  const { events, locations, repeatingEvents, isUnreachable, loadMore, refetch } = useUpcomingEvents(group)
  if (isUnreachable) return <LoadFailed onPress={refetch} />
  if (events.length === 0) return <BlankState solid iconName="general#calendar" message="No events scheduled" />
  return (
    <FlashList
      data={events}
      renderItem={({ item }) => (
        <GroupEventsListItem event={item} locations={locations} repeatingEvents={repeatingEvents} />
      )}
      ListHeaderComponent={
        <Heading level={3} style={{ marginBottom: space(1) }}>
          Upcoming events
        </Heading>
      }
      onEndReached={loadMore}
      onEndReachedThreshold={4}
      contentContainerStyle={{ padding: platformMargin }}
    />
  )
}
