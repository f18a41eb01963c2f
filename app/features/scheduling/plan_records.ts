import { date, time } from 'datetime-fmt'
import { type Resource, relatedIds } from '@/core-services/requests/json_api'
import { isAnotherYear } from '@/date-formatting/zoned_time'
import { groupBy, sortBy, uniqueBy } from './list_rules'
import { type ListDocument, planDatesOf, planTimesOf, type Schedule, schedulesOf, timeName } from './schedule_records'

/** By the text of their day. */
export type GroupedTimes = Map<string, { id: string; starts_at: string; displayName: string }[]>

/** By the name of their category. */
export type PlanNotes = Map<string, { id: string; categoryName: string; content: string }[]>

export interface PlanDetail {
  schedules: Schedule[]
  grouped_times: GroupedTimes
  teamIds: string[]
}

export interface PlanDetailData {
  planDates: string
  serviceTypeName: string
  schedules: Schedule[]
  groupedTimes: GroupedTimes
}

const byPosition = ({ team_position_name: a }: Schedule, { team_position_name: b }: Schedule) =>
  a && b ? a.localeCompare(b) : 0

/** A plan of another church has that church's times. */
export function planDetailOf(document: ListDocument, timeZone: string): PlanDetail {
  const schedules = schedulesOf(document).sort(byPosition)
  return {
    schedules,
    grouped_times: buildGroupedTimes(document.included, schedules[0]?.organization_time_zone || timeZone),
    teamIds: document.data.flatMap((record) => relatedIds(record, 'team')),
  }
}

export function buildGroupedTimes(included: Resource[] | undefined, timeZone: string): GroupedTimes {
  const times = planTimesOf(included).map(({ id, starts_at, ends_at, name, time_type }) => ({
    id,
    starts_at,
    displayName: `${time(starts_at, ends_at, { timeZone })} ${timeName(name, time_type)}`,
  }))
  return groupBy(
    sortBy(times, ({ starts_at }) => starts_at),
    ({ starts_at }) => date(starts_at, { timeZone, year: isAnotherYear(starts_at, timeZone) }),
  )
}

export const buildPlanDetailData = ({ schedules, grouped_times }: PlanDetail): PlanDetailData => ({
  planDates: schedules.map(planDatesOf).find(Boolean) ?? '',
  serviceTypeName: schedules.map(({ service_type_name }) => service_type_name).find(Boolean) ?? '',
  schedules,
  groupedTimes: grouped_times,
})

/** A note for two of the person's teams comes twice. */
export function buildPlanNotes({ data = [] }: Partial<ListDocument>): PlanNotes {
  const notes = uniqueBy(data, ({ id }) => id).map(({ id, attributes: { category_name, content } }) => ({
    id,
    categoryName: category_name,
    content,
  }))
  return groupBy(notes, ({ categoryName }) => categoryName)
}

export const formatSplitTeamTime = (startsAt: string, timeZone: string | null | undefined): string =>
  time(startsAt, { timeZone })
