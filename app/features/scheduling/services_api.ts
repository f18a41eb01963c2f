// What a volunteer sends. Nothing here fails towards its caller: a failure shows an alert and gives "error".
import { pathSegment } from '@/core-services/requests/path_segment'
import { Request } from '@/core-services/signed-requests/request'
import { type Answerable, responsesTo } from './decline_ids'
import { prepareFailureAlert } from './failure_alert'

export const servicesApiOptions = { headers: { 'X-CVN-API-Version': '2018-08-01' } }

/** A path below the area, in which every value is one segment: servicesPath`/me/blockouts/${id}`. */
export const servicesPath = (parts: TemplateStringsArray, ...ids: string[]): string =>
  `/services/v2${String.raw(parts, ...ids.map(pathSegment))}`

export type Outcome = 'ok' | 'error'

export const allSucceeded = (outcomes: Outcome[]) => outcomes.every((outcome) => outcome === 'ok')

/** The path is made in here, since an id may be no segment. */
async function post(path: () => string, body: object, message: string, onClose?: () => void): Promise<Outcome> {
  const tellOfFailure = prepareFailureAlert()
  try {
    await Request.post(path(), body, servicesApiOptions)
    return 'ok'
  } catch (error) {
    tellOfFailure({ message, error, onClose })
    return 'error'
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

/** All at once. The outcomes stand in the order of `responsesTo`. */
export const respondToSchedules = (schedules: Answerable[], declines: string[], reason: string | null = null) =>
  Promise.all(
    responsesTo(schedules, declines).map(({ schedule: { id, person_id }, answer, declinedTimeIds }) => {
      if (answer === 'decline') return declineSchedule(person_id, id, reason)
      if (answer === 'partial') return partiallyAcceptSchedule(person_id, id, declinedTimeIds, reason)
      return acceptSchedule(person_id, id)
    }),
  )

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

const addBlockout = (attributes: NewBlockout) =>
  post(() => servicesPath`/me/blockouts`, { data: { attributes } }, 'There was an error adding this blockout.')

const addHouseholdBlockout = (memberId: string, attributes: NewBlockout) =>
  post(
    () => servicesPath`/me/household_members/${memberId}/blockouts`,
    { data: { attributes } },
    'There was an error adding this household blockout.',
  )

/**
 * The person's own blockout first, then those of the household, all at once. `earlier` holds the outcomes of a try
 * with the same attributes: what was created then is not created again.
 */
export function processAddBlockout(
  { manageableHouseholdMemberIds }: { manageableHouseholdMemberIds: string[] },
  forHousehold: boolean,
  attributes: NewBlockout,
  earlier: Outcome[] = [],
): Promise<Outcome[]> {
  const members = forHousehold ? manageableHouseholdMemberIds : []
  const creates = [() => addBlockout(attributes), ...members.map((id) => () => addHouseholdBlockout(id, attributes))]
  return Promise.all(creates.map(async (create, index) => (earlier[index] === 'ok' ? 'ok' : create())))
}

export const processUpdateBlockout = (blockoutId: string, attributes: BlockoutChange) =>
  post(
    () => servicesPath`/me/blockouts/${blockoutId}/update`,
    { data: { attributes } },
    'There was an error updating this blockout.',
  )

export const processDeleteBlockout = (applyTo: ApplyTo, forHousehold: boolean, blockoutId: string, dateId: string) =>
  post(
    () => servicesPath`/me/blockouts/${blockoutId}/delete`,
    { data: { attributes: { apply_to: applyTo, apply_to_group: forHousehold, blockout_date_id: dateId } } },
    'There was an error deleting this blockout.',
  )

export const processBlockoutsNone = (attributes: { scheduler_id: string | undefined }) =>
  post(
    () => servicesPath`/me/respond_no_blockouts`,
    { data: { attributes } },
    'There was an error sending this no blockouts response.',
  )

const acceptSignupSheet = (signupId: string, sheet: { id: string }, onAlertClosed?: () => void) =>
  post(
    () => servicesPath`/me/available_signups/${signupId}/signup_sheets/${sheet.id}/accept`,
    {},
    'There was an error accepting signups',
    onAlertClosed,
  )

/** One after the other, also after a failure. */
export async function acceptSignupSheets(signupId: string, sheets: { id: string }[], onAlertClosed?: () => void) {
  const outcomes: Outcome[] = []
  for (const sheet of sheets) outcomes.push(await acceptSignupSheet(signupId, sheet, onAlertClosed))
  return outcomes
}

export function sendTeamLeaderEmail(leaders: { personId: string }[], subject: string, message: string) {
  const people = { data: leaders.map(({ personId }) => ({ type: 'Person', id: personId })) }
  return post(
    () => servicesPath`/send_people_emails`,
    { data: { attributes: { subject, message, sent_externally: false }, relationships: { people } } },
    'There was an error sending this email.',
  )
}
