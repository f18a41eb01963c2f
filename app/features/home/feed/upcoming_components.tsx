import { Heading, space } from 'brindo'
import { type ComponentType, memo } from 'react'
import { View } from 'react-native'
import { useDateFormats } from '@/date-formatting/use_date_formats'
import {
  BLOCKOUT_TYPE,
  CALENDAR_BOOKMARK_TYPE,
  type FeedActivity,
  type FeedActivityDate,
  REGISTRATIONS_ATTENDEE_TYPE,
  UPCOMING_GROUPS_EVENT_TYPE,
  UPCOMING_GROUPS_SHARED_EVENT_TYPE,
  UPCOMING_SCHEDULES_TYPE,
} from './feed_records'
import { activityDateName } from './feed_texts'
import {
  Blockout,
  CalendarBookmark,
  RegistrationsAttendee,
  UpcomingGroupsEvent,
  UpcomingGroupsSharedEvent,
  UpcomingSchedules,
} from './upcoming_rows'

const UPCOMING_COMPONENTS = new Map<string, unknown>([
  [UPCOMING_SCHEDULES_TYPE, UpcomingSchedules],
  [BLOCKOUT_TYPE, Blockout],
  [CALENDAR_BOOKMARK_TYPE, CalendarBookmark],
  [UPCOMING_GROUPS_EVENT_TYPE, UpcomingGroupsEvent],
  [UPCOMING_GROUPS_SHARED_EVENT_TYPE, UpcomingGroupsSharedEvent],
  [REGISTRATIONS_ATTENDEE_TYPE, RegistrationsAttendee],
]) as Map<string, ComponentType<{ activity: FeedActivity }>>

function UpcomingActivity({ activity }: { activity: FeedActivity }) {
  const Row = UPCOMING_COMPONENTS.get(activity.type)
  return Row ? <Row activity={activity} /> : null
}

/** A day with all that happens on it. */
export const UpcomingActivityDate = memo(function UpcomingActivityDate(props: { activityDate: FeedActivityDate }) {
  const { activityDate } = props
  useDateFormats()
  return (
    <View style={{ paddingBottom: space(2) }}>
      <Heading level={4} accessibilityRole="header">
        {activityDateName(activityDate)}
      </Heading>
      {activityDate.activities.map((activity, index) => (
        <UpcomingActivity
          key={[activity.type, activity.starts_at, activity.ends_at, index].join('-')}
          activity={activity}
        />
      ))}
    </View>
  )
})
