import { FlashList } from '@shopify/flash-list'
import { Heading, platformMargin, space } from 'brindo'
import { useOnceInFront } from '@/app-shell/hooks/use_once_in_front'
import { useTitle } from '@/app-shell/hooks/use_title'
import { type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { growing } from '@/ui-foundation/lists/growing'
import { alertNoAccess } from '../data/leaving'
import { type Group, handedRecord } from '../data/records'
import { GroupDetailSkeleton } from '../parts/group_detail_skeleton'
import { Screen } from '../parts/screen'
import { GroupEventsListItem } from './group_events_list_item'
import { useGroupById, useUpcomingEvents } from './public_event_reads'

export function GroupEventsListNonMember({ route: { params } }: ScreenProps<'GroupEventsListNonMember'>) {
  const group = handedRecord(params?.group, params?.group_id)
  useTitle(group?.attributes['name'] ?? '')
  return (
    <Screen>
      <Loaded
        key={params?.group_id}
        what="this group"
        icon="groups"
        loading={<GroupDetailSkeleton member graphic="square" />}
      >
        {group ? <EventList group={group} /> : <EventsOfLink groupId={params?.group_id} />}
      </Loaded>
    </Screen>
  )
}

function EventsOfLink({ groupId }: { groupId: string | undefined }) {
  const navigation = useNavigation()
  const { data: group, failure } = useGroupById(groupId)
  useTitle(group?.attributes.name ?? '')
  useOnceInFront(!group, () => {
    alertNoAccess(failure)
    navigation.replace('Groups')
  })
  return group && <EventList group={group} />
}

function EventList({ group }: { group: Group }) {
  const { pages, events, locations, repeatingEvents } = useUpcomingEvents(group)
  if (events.length === 0) return <BlankState solid iconName="general#calendar" message="No events scheduled" />
  return (
    <FlashList
      {...growing(pages)}
      data={events}
      renderItem={({ item }) => (
        <GroupEventsListItem event={item} locations={locations} repeatingEvents={repeatingEvents} />
      )}
      ListHeaderComponent={
        <Heading level={3} style={{ marginBottom: space(1) }}>
          Upcoming events
        </Heading>
      }
      contentContainerStyle={{ padding: platformMargin }}
    />
  )
}
