import { useEffect } from 'react'
import { readAgain } from '@/core-services/query-cache/held_answers'
import { ReadAhead } from '@/core-services/query-cache/read_ahead'
import type { Group, GroupEvent } from '@/features/group-discovery'
import { BlankStateButton } from '@/ui-foundation/empty-states/blank_state_button'
import { ErrorBoundary, type FallbackProps } from '@/ui-foundation/errors/error_boundary'
import { AttendanceSheet, useAttendanceSheet } from '../attendance/attendance_sheet'
import {
  markUpcomingEventsStale,
  nextEventsUrl,
  readsOfNextEvents,
  rereadNextEvents,
  useNextEvents,
} from '../events/event_reads'
import { keyOfEvent } from '../events/event_records'
import { MyGroupEventsListItem } from '../events/my_group_events_list_item'
import { useTabNavigation } from '../tabs/tab_rules'
import {
  GroupDashboardActionButton,
  GroupDashboardBlankState,
  GroupDashboardCard,
  GroupDashboardErrorCard,
} from './dashboard_card'

const title = 'Upcoming events'

export function GroupsEventsCard({ group }: { group: Group }) {
  const attendance = useAttendanceSheet(() => readAgain([nextEventsUrl(group)]))
  return (
    <>
      <ErrorBoundary fallback={FailedEvents}>
        <ReadAhead hooks={readsOfNextEvents(group)} />
        <NextEvents group={group} onTakeAttendance={attendance.open} />
      </ErrorBoundary>
      <AttendanceSheet sheet={attendance} />
    </>
  )
}

const FailedEvents = ({ onRetry }: Pick<FallbackProps, 'onRetry'>) => (
  <GroupDashboardErrorCard title={title} text="Failed to load events">
    <BlankStateButton text="Reload" onPress={onRetry} />
  </GroupDashboardErrorCard>
)

function NextEvents({ group, onTakeAttendance }: { group: Group; onTakeAttendance: (event: GroupEvent) => void }) {
  const navigation = useTabNavigation()
  const { events, included } = useNextEvents(group)
  // An event may have been edited or canceled on its page.
  useEffect(() => navigation.addListener('focus', () => rereadNextEvents(group)), [navigation, group])

  const viewAll = () => {
    markUpcomingEventsStale()
    navigation.navigate('GroupDetailMemberEvents', { group_id: group.id })
  }
  return (
    <GroupDashboardCard title={title}>
      {events.map((event) => (
        <MyGroupEventsListItem key={keyOfEvent(event)} {...{ group, event, included, onTakeAttendance }} />
      ))}
      {events.length > 0 ? (
        <GroupDashboardActionButton text="View all" accessibilityLabel="View all events" onPress={viewAll} />
      ) : (
        <GroupDashboardBlankState iconName="general#calendar" message="No events scheduled" />
      )}
    </GroupDashboardCard>
  )
}
