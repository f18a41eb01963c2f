// A decline id names what a person declines: a schedule ("41"), or one of its service times ("41:7").
import { CONFIRMED_SCHEDULE_STATUS } from './schedule_records'

export interface Answerable {
  id: string
  person_id: string
  plan_id: string
  can_accept_partial?: boolean | undefined
}

type Declinable = Pick<Answerable, 'id' | 'can_accept_partial'> & { splitTeamTime?: { id: string } | undefined }

/** The times of a schedule that can't be accepted in part share its id: they are declined together. */
export const generateDeclineId = ({ id, can_accept_partial, splitTeamTime }: Declinable): string =>
  can_accept_partial && splitTeamTime ? `${id}:${splitTeamTime.id}` : id

export const getDeclineIds = (declineId: string): string[] => declineId.split(':')

export const getDeclineScheduleId = (declineId: string): string => getDeclineIds(declineId)[0] ?? ''

const sendingOrder = ['decline', 'partial', 'accept'] as const

interface ScheduleResponse {
  schedule: Answerable
  answer: (typeof sendingOrder)[number]
  declinedTimeIds: string[]
}

/** What each schedule is answered with, in the order in which the answers are sent. */
export function responsesTo(schedules: Answerable[], declines: string[]): ScheduleResponse[] {
  const responses = schedules.map((schedule): ScheduleResponse => {
    const own = declines.filter((declineId) => getDeclineScheduleId(declineId) === schedule.id)
    const declinedTimeIds = own.flatMap((declineId) => getDeclineIds(declineId)[1] ?? [])
    const isPartial = schedule.can_accept_partial && declinedTimeIds.length > 0
    return { schedule, answer: own.length === 0 ? 'accept' : isPartial ? 'partial' : 'decline', declinedTimeIds }
  })
  return sendingOrder.flatMap((answer) => responses.filter((response) => response.answer === answer))
}

/** Whether the person's schedules are by now as this response makes them. One that is declined has gone. */
export function isCarriedOut(
  { schedule, answer, declinedTimeIds }: ScheduleResponse,
  schedules: { id: string; status: string; time_ids: string[] }[],
): boolean {
  const found = schedules.find(({ id }) => id === schedule.id)
  if (!found || answer === 'decline') return !found && answer !== 'accept'
  return found.status === CONFIRMED_SCHEDULE_STATUS && !found.time_ids.some((id) => declinedTimeIds.includes(id))
}
