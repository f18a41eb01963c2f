// What a volunteer's screens load. Every call is sent: a screen that loads twice takes the newer answer.
import { getRequestPath, type RequestParameters } from '@/core-services/requests/json_api'
import { statusOf } from '@/core-services/requests/request_errors'
import { Request } from '@/core-services/signed-requests/request'
import { type CalendarDate, toCalendarDate } from '@/date-formatting/calendar_dates'
import { inZone } from '@/date-formatting/zoned_time'
import { prepareFailureAlert } from './failure_alert'
import { buildPlanNotes, type PlanDetail, type PlanNotes, planDetailOf } from './plan_records'
import {
  blockoutDatesOf,
  CONFIRMED_SCHEDULE_STATUS,
  type ListDocument,
  type Schedule,
  schedulesOf,
  signupSummariesOf,
} from './schedule_records'
import { servicesApiOptions, servicesPath } from './services_api'

const scheduleFields = {
  Schedule:
    'can_accept_partial,can_accept_partial_one_time,dates,organization_time_zone,person,plan,service_type,' +
    'service_type_name,sort_date,short_dates,status,team_name,team,team_position_name,times,plan_visible_to_me,' +
    'organization',
  PlanTime: 'ends_at,name,starts_at,time_type',
}

/** Only the first hundred are ever shown. */
const readPage = (path: string, params: RequestParameters): Promise<ListDocument> =>
  Request.get(getRequestPath({ path, params: { per_page: 100, ...params } }), servicesApiOptions)

async function listOrEmpty<Item>(read: () => Promise<Item[]>, message: string): Promise<Item[]> {
  const tellOfFailure = prepareFailureAlert()
  try {
    return await read()
  } catch (error) {
    tellOfFailure({ message, error })
    return []
  }
}

export const readSchedules = () =>
  readPage(servicesPath`/me/schedules`, {
    include: 'scheduled_plan_times',
    filter: 'future,not_across_organizations',
    fields: scheduleFields,
  }).then(schedulesOf)

const byStatus = (schedules: Schedule[]) => ({
  confirmedSchedules: schedules.filter(({ status }) => status === CONFIRMED_SCHEDULE_STATUS),
  pendingSchedules: schedules.filter(({ status }) => status !== CONFIRMED_SCHEDULE_STATUS),
})

export const fetchServicesSchedules = async () =>
  byStatus(await listOrEmpty(readSchedules, 'There was an error loading your schedule.'))

/** Those that end on that day or later. */
export const readBlockoutDates = (after: CalendarDate) =>
  readPage(servicesPath`/me/blockout_dates`, {
    filter: 'after',
    after,
    fields: { BlockoutDate: 'blockout,ends_at_utc,person,reason,starts_at_utc,time_zone' },
  }).then(blockoutDatesOf)

const readComingBlockoutDates = (timeZone: string) => readBlockoutDates(toCalendarDate(inZone(new Date(), timeZone)))

export const fetchServicesBlockoutDates = (timeZone: string) =>
  listOrEmpty(() => readComingBlockoutDates(timeZone), 'There was an error loading your blockout dates.')

const readSignups = () =>
  readPage(servicesPath`/me/available_signups`, {
    include: 'signup_sheets',
    filter: 'current_organization',
    fields: { AvailableSignup: 'corvane_url,service_type_name,signup_sheets,organization', SignupSheet: 'sort_date' },
  }).then(signupSummariesOf)

export const fetchSignupSheets = () => listOrEmpty(readSignups, 'There was an error loading your signup sheets.')

/** All three lists, or a failure of which nobody is told. */
export async function readScheduleLists(timeZone: string) {
  const [schedules, blockoutDates, signups] = await Promise.all([
    readSchedules(),
    readComingBlockoutDates(timeZone),
    readSignups(),
  ])
  return { ...byStatus(schedules), blockoutDates, signups }
}

const readPlan = (planId: string) =>
  readPage(servicesPath`/me/schedules`, {
    'where[plan_id]': encodeURIComponent(planId),
    include: 'scheduled_plan_times',
    filter: 'future',
    fields: scheduleFields,
  })

export const readSchedulesOfPlan = (planId: string) => readPlan(planId).then(schedulesOf)

export const readPlanDetail = (planId: string, timeZone: string): Promise<PlanDetail> =>
  readPlan(planId).then((document) => planDetailOf(document, timeZone))

/** The one read that tells of its failure and rejects: when its alert is closed, or at once where it shows none. */
export async function fetchPlanDetail(
  planId: string,
  timeZone: string,
  isAwaited?: () => boolean,
): Promise<PlanDetail> {
  const tellOfFailure = prepareFailureAlert(isAwaited)
  try {
    return await readPlanDetail(planId, timeZone)
  } catch (error) {
    const message = 'There was an error loading the details for this plan.'
    return new Promise((_, reject) => {
      const onClose = () => reject(error)
      if (!tellOfFailure({ message, error, onClose })) onClose()
    })
  }
}

/** A plan whose notes the person may not read answers 404, which is nothing to tell of. */
export async function fetchPlanNotes(
  serviceTypeId: string,
  planId: string,
  teamIds: string[],
  isAwaited?: () => boolean,
): Promise<PlanNotes | undefined> {
  const tellOfFailure = prepareFailureAlert(isAwaited)
  const teams = teamIds.map((id) => `team_id[]=${encodeURIComponent(id)}`)
  const query = ['filter=team', ...teams, 'fields[PlanNote]=category_name,content'].join('&')
  try {
    const path = servicesPath`/service_types/${serviceTypeId}/plans/${planId}/notes`
    return buildPlanNotes(await Request.get(`${path}?${query}`, servicesApiOptions))
  } catch (error) {
    if (statusOf(error) === 404) return new Map()
    tellOfFailure({ message: 'There was an error loading the notes for this plan.', error })
    return undefined
  }
}
