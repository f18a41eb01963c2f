// The schedule feed: what is coming up for a person, day by day, and what waits for their answer.
import { isMap } from '@/core-services/requests/json_api'

export const UPCOMING_SCHEDULES_TYPE = 'UpcomingSchedules'
export const BLOCKOUT_TYPE = 'Blockout'
export const CALENDAR_BOOKMARK_TYPE = 'CalendarBookmark'
export const UPCOMING_GROUPS_EVENT_TYPE = 'UpcomingGroupsEvent'
export const UPCOMING_GROUPS_SHARED_EVENT_TYPE = 'UpcomingGroupsSharedEvent'
export const REGISTRATIONS_ATTENDEE_TYPE = 'RegistrationsAttendee'

export const SCHEDULE_REQUEST_TYPE = 'ScheduleRequest'
export const SIGNUP_SHEET_TYPE = 'SignupSheet'
export const PENDING_GROUPS_EVENT_TYPE = 'PendingGroupsEvent'

/** One position that the person fills, or is asked to. */
export interface FeedSchedule {
  id: string
  display_name: string
  is_split_team?: boolean
  service_times?: string[]
  person_id?: string
  plan_id?: string
  service_type_id?: string
}

export interface PlanItem {
  plan_id: string
  service_type_id: string
  service_type_name: string
  schedules?: FeedSchedule[]
}

export interface Span {
  starts_at: string
  ends_at: string
}

/** An item of several days stands under each of them. */
export interface DayOfItem extends Span {
  day?: number
  total_days?: number
}

export type SchedulesActivity = PlanItem & Span & { time_zone?: string; times_label?: string }

export interface BlockoutActivity extends DayOfItem {
  blockout_id: string
  blockout_date_id: string
  is_all_day?: boolean
  reason?: string | null
}

export interface BookmarkActivity extends DayOfItem {
  kirkway_event_id: string
  event_name: string
  all_day?: boolean
}

export interface NamedActivity extends DayOfItem {
  name: string
  is_all_day?: boolean | undefined
}

export interface GroupEventItem extends Span {
  id: string
  name: string
  group_slug: string
  group_name: string
}

export type GroupEventActivity = NamedActivity &
  GroupEventItem & { rsvp_response?: { id: string; label: string } | null }

export type SharedEventActivity = NamedActivity & { source?: { params?: { event_instance_id?: string } } }

export interface RegistrationActivity extends DayOfItem {
  registration_id: string
  signup_name: string
  registration_completion_status?: string
  selections?: { selection_name: string }[]
  all_day?: boolean
}

export type ScheduleRequestItem = PlanItem & { title_dates?: string[] }

export type SignupSheetItem = Span & { id: string; service_type_name: string; new_signups_available?: boolean }

/** Its `type` tells what else it has; the service may send types that the app doesn't know. */
export type FeedActivity = Span & { type: string }

export interface FeedPendingItem {
  type: string
  id: string
}

export interface FeedActivityDate extends Span {
  id?: string
  starts_at_time_zone?: string
  ends_at_time_zone?: string
  activities: FeedActivity[]
}

export interface Feed {
  activityDates: FeedActivityDate[]
  pendingItems: FeedPendingItem[]
  /** No load has succeeded yet: that nothing is in it says nothing about the person's schedule. */
  isUnknown?: boolean
  /** It may be an old one. */
  loadFailed?: boolean
}

export const unknownFeed: Feed = { activityDates: [], pendingItems: [], isUnknown: true }

export const unknownFeedText = 'Your schedule could not be loaded.'

/** A list that is missing, or none, is empty. */
export const listOf = <Item>(list: Item[] | undefined): Item[] =>
  Array.isArray(list) ? list.filter((item) => item !== null && item !== undefined) : []

const KNOWN_TYPES = [
  UPCOMING_SCHEDULES_TYPE,
  BLOCKOUT_TYPE,
  CALENDAR_BOOKMARK_TYPE,
  UPCOMING_GROUPS_EVENT_TYPE,
  UPCOMING_GROUPS_SHARED_EVENT_TYPE,
  REGISTRATIONS_ATTENDEE_TYPE,
  SCHEDULE_REQUEST_TYPE,
  SIGNUP_SHEET_TYPE,
  PENDING_GROUPS_EVENT_TYPE,
]

/** What isn't drawn must not take the place of what is. */
const known = <Item extends { type: string }>(list: Item[] | undefined) =>
  listOf(list).filter(({ type }) => KNOWN_TYPES.includes(type))

export function feedOf(attributes: { upcoming?: FeedActivityDate[]; pending?: FeedPendingItem[] }): Feed {
  return {
    activityDates: listOf(attributes.upcoming)
      .filter((date) => isMap(date))
      .map((date) => ({ ...date, activities: known(date.activities) }))
      .filter(({ activities }) => activities.length > 0),
    pendingItems: known(attributes.pending),
  }
}

const isRequest = (item: FeedPendingItem): item is FeedPendingItem & PlanItem => item.type === SCHEDULE_REQUEST_TYPE

export const requestsIn = ({ pendingItems }: Feed) => pendingItems.filter(isRequest)

/** Takes out the positions that are answered, and the requests of which nothing is left. */
export function withoutRequests(feed: Feed, answeredIds: string[]): Feed {
  const isOpen = ({ id }: FeedSchedule) => !answeredIds.includes(id)
  const pendingItems = feed.pendingItems.flatMap((item) => {
    if (!isRequest(item) || listOf(item.schedules).every(isOpen)) return item
    const schedules = listOf(item.schedules).filter(isOpen)
    return schedules.length > 0 ? { ...item, schedules } : []
  })
  return { ...feed, pendingItems }
}

/** As scheduling takes them: what a schedule doesn't say itself comes from its item, or is the person's own. */
export const schedulesOf = (item: PlanItem, personId: string) =>
  listOf(item.schedules).map((schedule) => ({
    ...schedule,
    person_id: schedule.person_id ?? personId,
    ...planOf(item, schedule),
  }))

export const planOf = (item: PlanItem, schedule = listOf(item.schedules)[0]) => ({
  plan_id: schedule?.plan_id ?? item.plan_id,
  service_type_id: schedule?.service_type_id ?? item.service_type_id,
})
