import { FlashList, type FlashListProps } from '@shopify/flash-list'
import { platformMargin, space, Text } from 'brindo'
import type { ReactNode } from 'react'
import type { GroupEvent } from '@/features/group-discovery'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { pagedList } from '../parts/lists'
import type { useUpcomingEvents } from './event_reads'
import { keyOfEvent } from './event_records'
import { type EventRowProps, MyGroupEventsListItem } from './my_group_events_list_item'

type EventListProps = Omit<EventRowProps, 'event' | 'included'> &
  Pick<FlashListProps<GroupEvent>, 'ListHeaderComponent' | 'refreshControl'> & {
    events: GroupEvent[]
    /** Where they come from. */
    pages: ReturnType<typeof useUpcomingEvents>['pages']
  }

export const EventList = ({ group, onTakeAttendance, events, pages, ...list }: EventListProps) => (
  <FlashList
    {...list}
    {...pagedList(pages)}
    data={events}
    keyExtractor={keyOfEvent}
    renderItem={({ item: event }) => (
      <MyGroupEventsListItem {...{ group, event, onTakeAttendance }} included={pages.included} />
    )}
    contentContainerStyle={{ padding: platformMargin }}
  />
)

export const NoEvents = ({ children }: { children?: ReactNode }) => (
  <BlankState solid iconName="general#calendar" message="No events scheduled">
    <Text footnote style={{ marginVertical: space(2), textAlign: 'center' }}>
      Subscribe to the group calendar to be notified when new events are added
    </Text>
    {children}
  </BlankState>
)
