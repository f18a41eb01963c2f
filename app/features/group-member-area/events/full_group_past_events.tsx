import { Heading, space } from 'brindo'
import { useTitle } from '@/app-shell/hooks/use_title'
import { ReadAhead } from '@/core-services/query-cache/read_ahead'
import { type Group, GroupDetailSkeleton, type GroupEvent, Screen } from '@/features/group-discovery'
import { PullToRefresh } from '@/platform/gestures/pull_to_refresh'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { AttendanceSheet, useAttendanceSheet } from '../attendance/attendance_sheet'
import { useGroup } from '../parts/use_group'
import { EventList, NoEvents } from './event_list'
import { readsOfPastEvents, refetchEventLists, usePastEvents } from './event_reads'

export function FullGroupPastEvents() {
  const group = useGroup()
  const attendance = useAttendanceSheet(refetchEventLists)
  useTitle(group.attributes.name)
  return (
    <Screen>
      <ReadAhead hooks={readsOfPastEvents(group)} />
      <Loaded loading={<GroupDetailSkeleton member graphic="square" />}>
        <PastEvents group={group} onTakeAttendance={attendance.open} />
      </Loaded>
      <AttendanceSheet sheet={attendance} />
    </Screen>
  )
}

function PastEvents(props: { group: Group; onTakeAttendance: (event: GroupEvent) => void }) {
  const past = usePastEvents(props.group)
  if (past.events.length === 0) return <NoEvents />
  return (
    <EventList
      {...past}
      {...props}
      refreshControl={<PullToRefresh refreshing={past.pages.isPulled} onRefresh={() => void past.pages.pull()} />}
      ListHeaderComponent={
        <Heading level={3} style={{ marginBottom: space(1) }}>
          Past events
        </Heading>
      }
    />
  )
}
