// What the items of the feed are called.
import { date, datetime, time } from 'datetime-fmt'
import { isAnotherYear } from '@/date-formatting/zoned_time'
import {
  type BlockoutActivity,
  type BookmarkActivity,
  type DayOfItem,
  type FeedActivityDate,
  type FeedSchedule,
  listOf,
  type NamedActivity,
  type RegistrationActivity,
  type ScheduleRequestItem,
  type SchedulesActivity,
  type Span,
} from './feed_records'

export function activityDateName(group: Omit<FeedActivityDate, 'activities'>): string {
  const { starts_at, ends_at, starts_at_time_zone: timeZone, ends_at_time_zone } = group
  const end = timeZone === ends_at_time_zone ? ends_at : undefined
  return date(starts_at, end, { style: 'long', timeZone, year: isAnotherYear(ends_at) })
}

const isMultiDay = ({ total_days = 1 }: DayOfItem) => total_days > 1
const isLastDay = (item: DayOfItem) => isMultiDay(item) && item.day === item.total_days

const allDay = (name: string) => `${name} (all day)`
const until = (name: string, { ends_at }: Span) => `${name} (until ${time(ends_at)})`
const from = (name: string, { starts_at }: Span) => `${time(starts_at)} ${name}`
const during = (name: string, { starts_at, ends_at }: Span) => `${time(starts_at, ends_at)} ${name}`

export const schedulesTitle = ({ starts_at, ends_at, time_zone, service_type_name }: SchedulesActivity) =>
  `${time(starts_at, ends_at, { timeZone: time_zone })} ${service_type_name}`

/** Unlike an event, a blockout of several days lasts through the nights between them. */
export function blockoutTitle(item: DayOfItem & Pick<BlockoutActivity, 'is_all_day'>): string {
  if (item.is_all_day) return allDay('Blockout')
  if (!isMultiDay(item)) return during('Blockout', item)
  if (item.day === 1) return `Blockout (from ${time(item.starts_at)})`
  return isLastDay(item) ? until('Blockout', item) : allDay('Blockout')
}

export function eventTitle(item: NamedActivity): string {
  const { name } = item
  if (item.is_all_day) return allDay(name)
  if (!isMultiDay(item)) return during(name, item)
  if (item.day === 1) return from(name, item)
  return isLastDay(item) ? until(name, item) : name
}

export const bookmarkTitle = (item: Omit<BookmarkActivity, 'kirkway_event_id'>) =>
  eventTitle({ ...item, name: item.event_name, is_all_day: item.all_day })

export const registrationTitle = (item: Omit<RegistrationActivity, 'registration_id'>) =>
  eventTitle({ ...item, name: item.signup_name, is_all_day: item.all_day })

export const datesHeading = ({ starts_at, ends_at }: Span) =>
  date(starts_at, ends_at, { style: 'standard', year: isAnotherYear(ends_at) })

export function requestHeading({ title_dates }: Pick<ScheduleRequestItem, 'title_dates'>): string {
  const dates = listOf(title_dates)
  const [starts_at, ends_at] = [dates[0], dates.at(-1)]
  return starts_at && ends_at ? datesHeading({ starts_at, ends_at }) : ''
}

export const eventHeading = ({ starts_at, ends_at }: Span) => datetime(starts_at, ends_at)

/** Each time of day once. */
export const splitTeamTimes = ({ is_split_team, service_times }: FeedSchedule): string[] =>
  is_split_team ? [...new Set(listOf(service_times).map((instant) => time(instant)))] : []
