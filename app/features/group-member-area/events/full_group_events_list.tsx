import { platformMargin, RowGroupHeader, ScrollView, space } from 'brindo'
import { View } from 'react-native'
import { ReadAhead } from '@/core-services/query-cache/read_ahead'
import { type Group, GroupDetailSkeleton, type GroupEvent, Screen } from '@/features/group-discovery'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { Sheet, useSheet } from '@/ui-foundation/modal/sheet'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { AttendanceSheet, useAttendanceSheet } from '../attendance/attendance_sheet'
import { EventFormModal } from '../event-form/event_form_modal'
import { useGroup } from '../parts/use_group'
import { NavigateToGroupAttendanceListViewButton } from '../report/group_attendance_average_summary'
import { GroupMissingAttendanceCard } from '../report/group_missing_attendance_card'
import { readsOfReports } from '../report/report_reads'
import { ActionsButton } from './actions_button'
import { EventList, NoEvents } from './event_list'
import { readsOfUpcomingEvents, refetchEventLists, useUpcomingEvents } from './event_reads'

/** The sheets stand beside the list: its rows come and go as events end. */
export function FullGroupEventsList() {
  const group = useGroup()
  const attendance = useAttendanceSheet(refetchEventLists)
  const form = useSheet(refetchEventLists)
  return (
    <Screen>
      <SetSystemBarsStyles scenario="default" />
      <ReadAhead hooks={[...readsOfUpcomingEvents(group), ...readsOfReports(group)]} />
      <Loaded loading={<GroupDetailSkeleton member graphic="square" />}>
        <UpcomingEvents group={group} onTakeAttendance={attendance.open} onNewEvent={form.open} />
      </Loaded>
      <AttendanceSheet sheet={attendance} />
      <Sheet of={form}>
        <EventFormModal group={group} onCloseModalHandler={form.close} />
      </Sheet>
    </Screen>
  )
}

interface UpcomingEventsProps {
  group: Group
  onTakeAttendance: (event: GroupEvent) => void
  onNewEvent: () => void
}

function UpcomingEvents({ group, onTakeAttendance, onNewEvent }: UpcomingEventsProps) {
  const upcoming = useUpcomingEvents(group)
  const actions = <ActionsButton group={group} onNewEvent={onNewEvent} />
  const attendance = (
    <>
      <GroupMissingAttendanceCard group={group} />
      {group.attributes.abilities?.membership_attendances?.can_read && (
        <NavigateToGroupAttendanceListViewButton groupId={group.id} />
      )}
    </>
  )
  const header = (
    <View style={{ gap: space(2), marginBottom: space(1) }}>
      {attendance}
      <RowGroupHeader title="Upcoming events" buttonComponent={actions} />
    </View>
  )
  return upcoming.events.length > 0 ? (
    <EventList {...upcoming} group={group} onTakeAttendance={onTakeAttendance} ListHeaderComponent={header} />
  ) : (
    <ScrollView contentContainerStyle={{ flexGrow: 1, gap: space(2), padding: platformMargin }}>
      {attendance}
      <NoEvents>{actions}</NoEvents>
    </ScrollView>
  )
}
