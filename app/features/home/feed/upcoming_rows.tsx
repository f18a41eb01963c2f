// One row for each kind of thing that is coming up. Each leads to the screen where it lives.
import { Badge, Text, useTheme } from 'brindo'
import { View } from 'react-native'
import { useNavigation } from '@/core-services/app-state/routes'
import { proposeVisit } from '@/core-services/app-state/visit_port'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { pathSegment } from '@/core-services/requests/path_segment'
import { RsvpStatus } from '@/features/group-member-area'
import { blockedMark, Detail, servingMark, showPlanDetails, UpcomingRow } from '@/features/scheduling'
import { StatusIcon } from '@/ui-foundation/status_icon'
import {
  type BlockoutActivity,
  type BookmarkActivity,
  type GroupEventActivity,
  listOf,
  planOf,
  type RegistrationActivity,
  type SchedulesActivity,
  type SharedEventActivity,
} from './feed_records'
import { blockoutTitle, bookmarkTitle, eventTitle, registrationTitle, schedulesTitle } from './feed_texts'

export function UpcomingSchedules({ activity }: { activity: SchedulesActivity }) {
  const navigation = useNavigation()
  return (
    <UpcomingRow title={schedulesTitle(activity)} onPress={() => showPlanDetails([planOf(activity)], navigation)}>
      {activity.times_label ? <Text secondary>{activity.times_label}</Text> : null}
      {listOf(activity.schedules).map(({ id, display_name }) => (
        <Detail key={id} mark={servingMark}>
          {display_name}
        </Detail>
      ))}
    </UpcomingRow>
  )
}

export function Blockout({ activity }: { activity: BlockoutActivity }) {
  const navigation = useNavigation()
  const blockoutDate = { id: activity.blockout_date_id, blockoutId: activity.blockout_id }
  return (
    <UpcomingRow
      title={blockoutTitle(activity)}
      mark={blockedMark}
      onPress={() =>
        navigation.navigate('ServicesBlockoutScreen', { blockoutDateActivityGroup: { blockoutDate }, editMode: true })
      }
    >
      {activity.reason ? <Detail>{activity.reason}</Detail> : null}
    </UpcomingRow>
  )
}

export function CalendarBookmark({ activity }: { activity: BookmarkActivity }) {
  const navigation = useNavigation()
  const open = () => navigation.navigate('CalendarEventDetail', { event_id: activity.kirkway_event_id })
  return (
    <UpcomingRow title={bookmarkTitle(activity)} onPress={open}>
      <Detail mark={<StatusIcon type="default" name="bookmark" iconSize={8} />}>Bookmarked</Detail>
    </UpcomingRow>
  )
}

export function UpcomingGroupsEvent({ activity }: { activity: GroupEventActivity }) {
  const navigation = useNavigation()
  const { id, group_slug, group_name, rsvp_response } = activity
  const open = () => navigation.navigate('MyGroupEventDetail', { group_id: group_slug, event_id: id })
  return (
    <UpcomingRow title={eventTitle(activity)} onPress={open}>
      <Text secondary>{group_name}</Text>
      {rsvp_response && rsvp_response.label !== 'No response needed' && (
        <RsvpStatus responseKey={rsvp_response.id} textType="tertiary">
          {rsvp_response.label}
        </RsvpStatus>
      )}
    </UpcomingRow>
  )
}

export function UpcomingGroupsSharedEvent({ activity }: { activity: SharedEventActivity }) {
  const navigation = useNavigation()
  const event_id = activity.source?.params?.event_instance_id
  return (
    <UpcomingRow title={eventTitle(activity)} onPress={() => navigation.navigate('CalendarEventDetail', { event_id })}>
      <Badge>Shared event</Badge>
    </UpcomingRow>
  )
}

function openRegistration(id: string): void {
  try {
    proposeVisit(`/registrations/registrations/${pathSegment(id ?? '')}`)
  } catch (error) {
    LogManager.error(error, { message: 'A registration of the schedule could not be opened' })
  }
}

export function RegistrationsAttendee({ activity }: { activity: RegistrationActivity }) {
  const { marigold } = useTheme()
  const dot = <View style={{ width: 8, height: 8, borderRadius: 4, marginHorizontal: 3, backgroundColor: marigold }} />
  return (
    <UpcomingRow title={registrationTitle(activity)} onPress={() => openRegistration(activity.registration_id)}>
      {listOf(activity.selections).map(({ selection_name }, index) => (
        <Detail key={index} mark={activity.registration_completion_status === 'complete' ? servingMark : dot}>
          {selection_name}
        </Detail>
      ))}
    </UpcomingRow>
  )
}
