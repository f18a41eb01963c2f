/*
 * Decides what a notification's row shows and where it leads, without drawing anything. The icon
 * and the target follow from the kind in the payload's content, while the date follows from the
 * record's creation time and the current time. Unknown kinds and missing values have a fallback in
 * each case, so a caller gets a string back.
 */
import { segmentOf } from '@/core-services/requests/path_segment'
import { DateTimeManager } from '@/date-formatting/date_time_manager'
import { inPhoneZone } from '@/date-formatting/zoned_time'
import type { NotificationRecord } from './notification_record'

export const NotificationKind = {
  KWA_Announcement: 'KIRKWAY_ANNOUNCEMENT',
  GroupsAttendanceRequest: 'GROUPS_ATTENDANCE_REQUEST',
  GroupsEventCanceled: 'GROUPS_EVENT_CANCELED',
  GroupsEventReminder: 'GROUPS_EVENT_REMINDER',
  GroupsResourceCreated: 'GROUPS_RESOURCE_CREATED',
  GroupsMembershipCreated: 'GROUPS_MEMBERSHIP_CREATED',
  GroupsGroupApplicationApproved: 'GROUPS_GROUP_APPLICATION_APPROVED',
  GroupsGroupApplicationCreated: 'GROUPS_GROUP_APPLICATION_CREATED',
  PeopleNotification: 'PEOPLE_NOTIFICATION',
  GeneralMessages: 'GENERAL_MESSAGES',
  ScheduleMessages: 'SCHEDULE_MESSAGES',
  Reminders: 'REMINDERS',
} as const

/**
 * Typed as unknown so that includes accepts a kind that is missing or not listed above.
 */
const messageKinds: unknown[] = [
  NotificationKind.GeneralMessages,
  NotificationKind.ScheduleMessages,
  NotificationKind.Reminders,
]

const icons = new Map<unknown, string>([
  [NotificationKind.KWA_Announcement, 'general#megaphone'],
  [NotificationKind.GroupsAttendanceRequest, 'general#outlined-circle-check'],
  [NotificationKind.GroupsEventCanceled, 'calendar-cancel'],
  [NotificationKind.GroupsEventReminder, 'general#event'],
  [NotificationKind.GroupsResourceCreated, 'general#outlined-generic-file'],
  [NotificationKind.GroupsMembershipCreated, 'general#plus-person'],
  [NotificationKind.GroupsGroupApplicationApproved, 'general#plus-person'],
  [NotificationKind.GroupsGroupApplicationCreated, 'general#two-people'],
  [NotificationKind.PeopleNotification, 'event-circle'],
  ...messageKinds.map((kind) => [kind, 'services-alt-o'] as const),
])

export const iconOf = (kind: string | undefined): string => icons.get(kind) ?? 'message-circle'

/** Where a tap on the row leads. */
export function targetOf({ id, payload }: Pick<NotificationRecord, 'id' | 'payload'>): string {
  const { kind, link, message_id } = payload?.content ?? {}
  // A kind outside the list, or an id that segmentOf turns down, makes this falsy and lets the
  // link decide: REMINDERS with the id ".." and the link "/me" leads to "/me".
  const message = messageKinds.includes(kind) && segmentOf(message_id)
  // An empty link has already become undefined in readPayload, so ?? is enough to reach the
  // notification's own screen.
  return message ? `messages/${message}` : (link ?? `notifications/${segmentOf(id) ?? ''}`)
}

/** The nearer, the more exact, on the phone's clock. A time after today is taken for today's. */
export function rowDate(createdAt: string | undefined, now: Date = new Date()): string {
  const created = inPhoneZone(createdAt ?? null)
  if (!created.isValid()) return ''
  // Whole days are compared, not hours: 23:59 yesterday is one day ago even at 18:00 today. The
  // clone is needed because startOf changes the value it is called on, and the time of day is
  // still to be formatted.
  const daysAgo = inPhoneZone(now).startOf('day').diff(created.clone().startOf('day'), 'days')
  if (daysAgo <= 0) return created.format(DateTimeManager.time_hmma())
  if (daysAgo === 1) return 'Yesterday'
  // Two to six days ago gives a weekday. At seven it would be today's own weekday, so the date
  // takes over.
  return created.format(daysAgo < 7 ? 'ddd' : DateTimeManager.dateMMM_D())
}
