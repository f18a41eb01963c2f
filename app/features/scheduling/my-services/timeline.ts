// The confirmed times and the blockouts of a person, day by day.
import { time } from 'datetime-fmt'
import { type CalendarDate, toCalendarDate } from '@/date-formatting/calendar_dates'
import { inZone } from '@/date-formatting/zoned_time'
import { groupBy, sortBy, uniqueBy } from '../list_rules'
import { type BlockoutDateRecord, type PlanTimeRecord, type Schedule, timeName } from '../schedule_records'

/**
 * What a plan time and a blockout have in common, which lets both be sorted, grouped by day and
 * formatted by the same functions.
 */
interface Span {
  id: string
  startsAt: string
  endsAt: string
  /** In which it has its days and times. */
  timeZone: string | null
  /**
   * Both days are included and equal for something within one day. They are taken in the zone
   * above, so one instant can fall on different days for two records.
   */
  timelineDates: [start: CalendarDate, end: CalendarDate]
}

interface PlanTime extends Span {
  type: 'PlanTime'
  name: string
  planId: string
  serviceTypeName: string
  /** All that hold this time. */
  schedules: Schedule[]
}

interface BlockoutDate extends Span {
  type: 'BlockoutDate'
  blockoutId: string
  reason: string
  /**
   * Decides the title: an all-day blockout shows no times, even when it lasts several days.
   */
  isAllDay: boolean
}

type Activity = PlanTime | BlockoutDate

type ActivityGroup = { id: string; title: string } & (
  | { type: 'PlanActivityGroup'; subtitle: string; schedules: Schedule[] }
  | { type: 'BlockoutDateActivityGroup'; reason: string; blockoutDate: BlockoutDate }
)

/** A day, or the days of something that lasts longer. */
export interface ActivityDate {
  startDate: CalendarDate
  endDate: CalendarDate
  activityGroups: ActivityGroup[]
}

/**
 * The days compare correctly as text, year first, which the filter for past times and the sort of
 * the dates rely on.
 */
const dayOf = (instant: string | Date, zone: string | null) => toCalendarDate(inZone(instant, zone))

const spanOf = ({ id, starts_at, ends_at }: PlanTimeRecord | BlockoutDateRecord, timeZone: string | null): Span => ({
  id,
  startsAt: starts_at,
  endsAt: ends_at,
  timeZone,
  timelineDates: [dayOf(starts_at, timeZone), dayOf(ends_at, timeZone)],
})

/**
 * Gives one entry for a time however many schedules hold it: somebody with two positions at the
 * same service sees that service once, with both schedules attached. Zone, plan and service type
 * come from the first holder.
 */
function upcomingPlanTimes(schedules: Schedule[]): PlanTime[] {
  const held = schedules.flatMap((schedule) => schedule.times.map((record) => ({ schedule, record })))
  return [...groupBy(held, ({ record }) => record.id).values()].flatMap((holders) => {
    const [{ schedule, record }] = holders
    const zone = schedule.organization_time_zone
    const span = spanOf(record, zone)
    // Goes by the day of the start, not the hour, so a time from this morning stays until midnight
    // in the organization's zone. The empty array makes flatMap leave the entry out.
    if (span.timelineDates[0] < dayOf(new Date(), zone)) return []
    return {
      ...span,
      type: 'PlanTime',
      name: timeName(record.name, record.time_type),
      planId: schedule.plan_id,
      serviceTypeName: schedule.service_type_name ?? '',
      schedules: holders.map((holder) => holder.schedule),
    }
  })
}

function blockoutDateOf(record: BlockoutDateRecord): BlockoutDate {
  const { blockoutId, reason, starts_at, ends_at, timeZone } = record
  const [start, end] = [inZone(starts_at, timeZone), inZone(ends_at, timeZone)]
  // The start may lie anywhere in the first hour of its day, the end must be in the minute 23:59.
  // From 00:00 on the 14th to 23:59 on the 16th is all-day; 00:30 to 01:30 is not. The clones are
  // needed because startOf and endOf change the moment they are called on.
  const isAllDay = start.isSame(start.clone().startOf('day'), 'hour') && end.isSame(end.clone().endOf('day'), 'minute')
  return {
    ...spanOf(record, timeZone),
    type: 'BlockoutDate',
    blockoutId,
    reason: reason || 'No reason given',
    isAllDay,
  }
}

export function buildActivities(lists: { schedules: Schedule[]; blockoutDates: BlockoutDateRecord[] }): Activity[] {
  return [...upcomingPlanTimes(lists.schedules), ...lists.blockoutDates.map(blockoutDateOf)]
}

export function buildActivityDates(activities: Activity[]): ActivityDate[] {
  // Has to come before the grouping: activityGroupsOf finds neighbours by walking through a day in
  // order of time.
  const inOrder = sortBy(activities, ({ startsAt }) => startsAt)
  // The key is the pair of days, so a blockout from the 14th to the 16th gets an entry of its own
  // beside that of the 14th.
  const dates = [...groupBy(inOrder, ({ timelineDates }) => timelineDates.join()).values()].map((ofDate) => {
    const [startDate, endDate] = ofDate[0].timelineDates
    return { startDate, endDate, activityGroups: activityGroupsOf(ofDate) }
  })
  // Start and end joined as text put the shorter entry first when two begin on the same day: 14 to
  // 14 precedes 14 to 16.
  return sortBy(dates, ({ startDate, endDate }) => startDate + endDate)
}

const timeRange = (from: Span, to: Span) => time(from.startsAt, to.endsAt, { timeZone: from.timeZone })

/** The times of one plan are one group for as long as nothing else lies between them. */
function activityGroupsOf(activities: Activity[]): ActivityGroup[] {
  // An array is a run of times of one plan, a bare object a blockout; the checks below tell them
  // apart that way.
  const runs: (BlockoutDate | [PlanTime, ...PlanTime[]])[] = []
  for (const activity of activities) {
    const run = runs.at(-1)
    // A blockout also ends the run before it. With one plan at 9 and 11 and another at 10 there
    // are three groups; without the one at 10, a single group.
    if (activity.type === 'BlockoutDate') runs.push(activity)
    else if (Array.isArray(run) && run[0].planId === activity.planId) run.push(activity)
    else runs.push([activity])
  }
  return runs.map((run) => (Array.isArray(run) ? planGroupOf(run) : blockoutGroupOf(run)))
}

/**
 * Runs from the start of the first time to the end of the last, so 9–10am and 11am–12pm become
 * 9am–12pm. A schedule that holds several of the times comes up once for each and is reduced to
 * one by its id.
 */
function planGroupOf(planTimes: [PlanTime, ...PlanTime[]]): ActivityGroup {
  const [first] = planTimes
  const last = planTimes.at(-1) ?? first
  const schedules = planTimes.flatMap((planTime) => planTime.schedules)
  return {
    type: 'PlanActivityGroup',
    id: `PlanActivityGroup-${first.id}`,
    title: `${timeRange(first, last)} ${first.serviceTypeName}`,
    subtitle: first.name === last.name ? first.name : `${first.name} - ${last.name}`,
    schedules: uniqueBy(schedules, ({ id }) => id),
  }
}

function blockoutTitle(blockoutDate: BlockoutDate): string {
  if (blockoutDate.isAllDay) return 'All-day Blockout'
  const { startsAt, endsAt, timeZone, timelineDates } = blockoutDate
  if (timelineDates[0] === timelineDates[1]) return `${timeRange(blockoutDate, blockoutDate)} Blockout`
  // The ends lie on different days, so each is formatted by itself instead of as a range.
  const [from, until] = [startsAt, endsAt].map((instant) => time(instant, { timeZone }))
  return `Blockout (from ${from} on the first day until ${until} on the last)`
}

/**
 * The prefix keeps the id apart from that of a plan group whose time happens to have the same
 * number; the screen uses these ids as keys.
 */
const blockoutGroupOf = (blockoutDate: BlockoutDate): ActivityGroup => ({
  type: 'BlockoutDateActivityGroup',
  id: `BlockoutDateActivityGroup-${blockoutDate.id}`,
  title: blockoutTitle(blockoutDate),
  reason: blockoutDate.reason,
  blockoutDate,
})
