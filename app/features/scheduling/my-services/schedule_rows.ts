/*
 * Turns the four loaded lists into one flat list of typed rows for the screen. Pending schedules
 * and signups become request rows under their own header, while confirmed schedules and blockouts
 * go through the timeline functions and come back as dated rows. It works on its arguments alone
 * and holds no state.
 */
import { groupBy, sortBy } from '../list_rules'
import type { BlockoutDateRecord, Schedule, SignupSummary } from '../schedule_records'
import { type ActivityDate, buildActivities, buildActivityDates } from './timeline'

export interface ScheduleLists {
  pendingSchedules: Schedule[]
  confirmedSchedules: Schedule[]
  blockoutDates: BlockoutDateRecord[]
  signups: SignupSummary[]
}

/**
 * The type rules out an empty plan, so the first schedule can be read for the plan's id and date
 * without a check.
 */
export type SchedulesOfPlan = [Schedule, ...Schedule[]]

type RequestRow =
  | { type: 'PENDING_SCHEDULE'; schedules: SchedulesOfPlan }
  /** The first of its service type. */
  | { type: 'SIGNUP_SHEET'; signup: SignupSummary }

export type ScheduleRow =
  | { type: 'NEW_REQUESTS_HEADER'; schedules: Schedule[] }
  | RequestRow
  | { type: 'SCHEDULE_HEADER'; hasEvents: boolean }
  | { type: 'ACTIVITY_DATE'; activityDate: ActivityDate }

/** By date; on one date the plans come first, by their ids. */
function requestRows({ pendingSchedules, signups }: ScheduleLists): RequestRow[] {
  const plans = [...groupBy(pendingSchedules, ({ plan_id }) => plan_id).values()]
  const serviceTypes = [...groupBy(signups, ({ service_type_name }) => service_type_name).values()]
  // The order here settles ties: the sort by date below has to keep equal rows as they stand,
  // plans by number and then signups.
  const rows: RequestRow[] = [
    ...sortBy(plans, ([first]) => Number(first.plan_id)).map(
      (schedules) => ({ type: 'PENDING_SCHEDULE', schedules }) as const,
    ),
    ...serviceTypes.map(([signup]) => ({ type: 'SIGNUP_SHEET', signup }) as const),
  ]
  return sortBy(rows, (row) => (row.type === 'SIGNUP_SHEET' ? row.signup : row.schedules[0]).sort_date)
}

export function buildRows(lists: ScheduleLists): ScheduleRow[] {
  const requests = requestRows(lists)
  const { confirmedSchedules: schedules, blockoutDates } = lists
  const dates = buildActivityDates(buildActivities({ schedules, blockoutDates }))
  // Signups have no part in this list, so with signups alone the header gets an empty one and
  // offers no button to accept all.
  const pending = requests.flatMap((row) => (row.type === 'PENDING_SCHEDULE' ? row.schedules : []))
  const rows: ScheduleRow[] = []
  if (requests.length > 0) rows.push({ type: 'NEW_REQUESTS_HEADER', schedules: pending }, ...requests)
  // Requests alone are enough for this header, which then says that there are no events. With
  // neither requests nor dates the result is empty.
  if (requests.length + dates.length > 0) rows.push({ type: 'SCHEDULE_HEADER', hasEvents: dates.length > 0 })
  return [...rows, ...dates.map((activityDate) => ({ type: 'ACTIVITY_DATE', activityDate }) as const)]
}
