// What a volunteer sends.
import { appEvents, MY_SCHEDULE_CHANGED } from '@/core-services/app-state/app_events'
import type { Write } from '@/core-services/query-cache/writes'
import { isRefusal } from '@/core-services/requests/passing_failure'
import { pathSegment } from '@/core-services/requests/path_segment'
import { Request } from '@/core-services/signed-requests/request'
import { type Answerable, responsesTo } from './decline_ids'
import { prepareFailureAlert } from './failure_alert'

export const servicesApiOptions = { headers: { 'X-CVN-API-Version': '2018-08-01' } }

/** A path below the area, in which every value is one segment: servicesPath`/me/blockouts/${id}`. */
export const servicesPath = (parts: TemplateStringsArray, ...ids: string[]): string =>
  `/services/v2${String.raw(parts, ...ids.map(pathSegment))}`

/** What people are told of a failure, where their write has sent several things. */
const messages = new WeakMap<object, string>()

/** For a write. Together with the reads, so that an outage makes one alert. */
export const toldAs = (message: string) => (error: unknown) =>
  void prepareFailureAlert()({ message: messages.get(error as object) ?? message, error })

/** The path is made in here, since an id may be no segment. */
async function post(path: () => string, body: object, message?: string): Promise<void> {
  try {
    await Request.post(path(), body, servicesApiOptions)
  } catch (failure) {
    if (message) messages.set(failure as object, message)
    throw failure
  }
}

const answerPath = (personId: string, scheduleId: string, answer: 'accept' | 'decline') => () =>
  servicesPath`/people/${personId}/unscoped_schedules/${scheduleId}/${answer}`

const acceptSchedule = (personId: string, scheduleId: string) =>
  post(answerPath(personId, scheduleId, 'accept'), {}, 'There was an error accepting this request.')

const declineSchedule = (personId: string, scheduleId: string, reason: string | null) =>
  post(
    answerPath(personId, scheduleId, 'decline'),
    { data: { type: 'ScheduleDecline', attributes: { reason }, relationships: null } },
    'There was an error declining this request.',
  )

function partiallyAcceptSchedule(personId: string, scheduleId: string, timeIds: string[], reason: string | null) {
  const relationships = { declined_plan_times: { data: timeIds.map((id) => ({ type: 'PlanTime', id })) } }
  return post(
    answerPath(personId, scheduleId, 'accept'),
    { data: { type: 'ScheduleAccept', attributes: { reason }, relationships } },
    'There was an error partially accepting this request.',
  )
}

/** Waits for all of them. Then it fails if one did, and tells `inPart` if others have come about. */
export async function allOf(requests: Promise<unknown>[], inPart: string): Promise<void> {
  const outcomes = await Promise.allSettled(requests)
  const failures = outcomes.flatMap((outcome) => (outcome.status === 'rejected' ? [outcome.reason] : []))
  if (failures.length === 0) return
  // A lost answer is looked up or told of as such, also beside a refusal.
  const failure = failures.find((reason) => !isRefusal(reason)) ?? failures[0]
  if (failures.length < outcomes.length) messages.set(failure, inPart)
  throw failure
}

/** All at once. Those that arrive count, also when others fail. */
export async function respondToSchedules(
  schedules: Answerable[],
  declines: string[] = [],
  reason: string | null = null,
) {
  const answeredIds: string[] = []
  const responses = responsesTo(schedules, declines).map(async ({ schedule, answer, declinedTimeIds }) => {
    const { id, person_id } = schedule
    if (answer === 'decline') await declineSchedule(person_id, id, reason)
    else if (answer === 'partial') await partiallyAcceptSchedule(person_id, id, declinedTimeIds, reason)
    else await acceptSchedule(person_id, id)
    answeredIds.push(id)
  })
  const inPart = 'Some of your answers have arrived, but not all. Please look at your schedule.'
  await allOf(responses, inPart).finally(() => appEvents.emit(MY_SCHEDULE_CHANGED, answeredIds))
}

/** Which date of which blockout is meant. */
export interface BlockoutDateIds {
  id: string
  blockoutId: string
}

export type ApplyTo = 'one' | 'future' | 'all'

interface BlockoutValues {
  starts_at: string
  ends_at: string
  reason: string
  share: boolean
}

export interface NewBlockout extends BlockoutValues {
  decline_conflicts: true
  repeat_frequency: string
  repeat_interval: string | null
  repeat_period: string | null
  repeat_until: string | null
}

export interface BlockoutChange extends BlockoutValues {
  apply_to: ApplyTo
  apply_to_group: boolean
  blockout_date_id: string
}

export const addBlockout = (attributes: NewBlockout) =>
  post(() => servicesPath`/me/blockouts`, { data: { attributes } })

export const addHouseholdBlockout = (memberId: string, attributes: NewBlockout) =>
  post(
    () => servicesPath`/me/household_members/${memberId}/blockouts`,
    { data: { attributes } },
    'There was an error adding this household blockout.',
  )

export const processUpdateBlockout = (blockoutId: string, attributes: BlockoutChange) =>
  post(() => servicesPath`/me/blockouts/${blockoutId}/update`, { data: { attributes } })

export const processDeleteBlockout = (applyTo: ApplyTo, forHousehold: boolean, { id, blockoutId }: BlockoutDateIds) =>
  post(() => servicesPath`/me/blockouts/${blockoutId}/delete`, {
    data: { attributes: { apply_to: applyTo, apply_to_group: forHousehold, blockout_date_id: id } },
  })

export interface NoBlockouts {
  /** Who has asked. */
  scheduler_id: string | undefined
}

/** A mail to the team leader. */
export const noBlockoutsAnswer: Write<NoBlockouts> = {
  name: 'no blockouts',
  send: (attributes) => post(() => servicesPath`/me/respond_no_blockouts`, { data: { attributes } }),
  ifLost: { say: 'No answer came, so your team leader may have heard from you already.' },
  failure: toldAs('There was an error sending this no blockouts response.'),
}

export const acceptSignupSheet = (signupId: string, sheetId: string) =>
  post(() => servicesPath`/me/available_signups/${signupId}/signup_sheets/${sheetId}/accept`, {})

interface TeamLeaderEmail {
  leaders: { personId: string }[]
  subject: string
  message: string
}

export function sendTeamLeaderEmail({ leaders, subject, message }: TeamLeaderEmail) {
  const people = { data: leaders.map(({ personId }) => ({ type: 'Person', id: personId })) }
  return post(() => servicesPath`/send_people_emails`, {
    data: { attributes: { subject, message, sent_externally: false }, relationships: { people } },
  })
}
