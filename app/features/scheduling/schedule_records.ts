// The flat records that the screens read, made from the documents of the service.

import { date } from 'datetime-fmt'
import type { Document, Resource } from '@/core-services/requests/json_api'
import { relatedId, relatedIds } from '@/core-services/requests/json_api'
import { capitalizeFirstLetter } from '@/core-services/requests/utilities'
import { churchZone, inChurchZone, isAnotherYear } from '@/date-formatting/zoned_time'
import { sortBy } from './list_rules'

export const CONFIRMED_SCHEDULE_STATUS = 'C'
export const UNCONFIRMED_SCHEDULE_STATUS = 'U'

export type ListDocument = Document<Resource[]>

export interface PlanTimeRecord {
  id: string
  starts_at: string
  ends_at: string
  name: string | null
  time_type: string
}

interface ScheduleAttributes {
  can_accept_partial: boolean
  can_accept_partial_one_time: boolean
  dates: string | null
  short_dates: string | null
  organization_time_zone: string | null
  service_type_name: string | null
  sort_date: string
  status: string
  team_name: string
  team_position_name: string | null
  plan_visible_to_me: boolean
}

/** One position of one person in one plan. */
export interface Schedule extends ScheduleAttributes {
  type: 'Schedule'
  id: string
  person_id: string
  plan_id: string
  service_type_id: string
  organization_id: string
  time_ids: string[]
  times: PlanTimeRecord[]
}

/** One occurrence of a blockout. */
export interface BlockoutDateRecord {
  id: string
  blockoutId: string
  person_id: string
  reason: string | null
  starts_at: string
  ends_at: string
  timeZone: string | null
}

export interface SignupSummary {
  type: 'SignupSheet'
  id: string
  service_type_name: string
  url: string | null
  sort_date: string
  display_name: string
}

const idOf = (record: Resource, name: string): string => relatedId(record, name) ?? ''

export const planTimesOf = (included: Resource[] = []): PlanTimeRecord[] =>
  included
    .filter(({ type }) => type === 'PlanTime')
    .map(({ id, attributes }) => ({ ...(attributes as PlanTimeRecord), id }))

export function schedulesOf({ data, included }: ListDocument): Schedule[] {
  const planTimes = planTimesOf(included)
  return data.map((record) => {
    const time_ids = relatedIds(record, 'times')
    return {
      ...(record.attributes as ScheduleAttributes),
      type: 'Schedule',
      id: record.id,
      person_id: idOf(record, 'person'),
      plan_id: idOf(record, 'plan'),
      service_type_id: idOf(record, 'service_type'),
      organization_id: idOf(record, 'organization'),
      time_ids,
      times: planTimes.filter(({ id }) => time_ids.includes(id)),
    }
  })
}

export const blockoutDatesOf = ({ data }: ListDocument): BlockoutDateRecord[] =>
  data.map((record) => {
    const { reason, starts_at_utc, ends_at_utc, time_zone } = record.attributes
    return {
      id: record.id,
      blockoutId: idOf(record, 'blockout'),
      person_id: idOf(record, 'person'),
      reason,
      starts_at: starts_at_utc,
      ends_at: ends_at_utc,
      timeZone: time_zone,
    }
  })

/** A signup without sheets offers nothing, and is left out. */
export function signupSummariesOf({ data, included = [] }: ListDocument): SignupSummary[] {
  const sheetDates = new Map<string, string>(included.map(({ id, attributes }) => [id, attributes['sort_date']]))
  return data.flatMap((signup) => {
    const found = relatedIds(signup, 'signup_sheets').flatMap((id) => sheetDates.get(id) ?? [])
    const dates = sortBy(found, (sortDate) => sortDate)
    const [earliest, latest] = [dates[0], dates.at(-1)]
    if (!earliest || !latest) return []
    return {
      type: 'SignupSheet',
      id: signup.id,
      service_type_name: signup.attributes['service_type_name'],
      url: signup.attributes['corvane_url'],
      sort_date: earliest,
      display_name: date(earliest, latest, { year: isAnotherYear(latest), timeZone: churchZone() }),
    }
  })
}

/** The dates of the schedule's plan, without the year if it is this one. */
export const planDatesOf = ({ dates, short_dates }: Schedule): string =>
  (dates?.includes(String(inChurchZone().year())) ? short_dates : dates) ?? ''

/** A time without a name goes by its kind: "Rehearsal". */
export const timeName = (name: string | null | undefined, timeType: string | null | undefined): string =>
  name || capitalizeFirstLetter(timeType ?? '')

/** The times that are shown one by one, where the schedule may be answered so. */
export const splitTimesOf = ({ can_accept_partial, can_accept_partial_one_time, times }: Schedule) =>
  can_accept_partial || can_accept_partial_one_time ? times.filter(({ time_type }) => time_type === 'service') : []

/** "Drums (Worship)", "Drums (Worship 9am)", or the team alone. */
export function positionLabel({ team_position_name, team_name }: Schedule, time?: string): string {
  const team = time ? `${team_name} ${time}` : team_name
  return team_position_name ? `${team_position_name} (${team})` : team
}
