// Answering scheduling requests, from the plan, from the schedule or from "Me".
import { appEvents, PLAN_ANSWER_ENDED } from '@/core-services/app-state/app_events'
import { isBeingSent, useWrite, type Write } from '@/core-services/query-cache/writes'
import { type Answerable, isCarriedOut, responsesTo } from './decline_ids'
import { respondToSchedules, toldAs } from './services_api'
import { readSchedulesOfPlan } from './services_reads'

export interface Answer {
  schedules: Answerable[]
  /** Decline ids. What isn't declined is accepted. */
  declines?: string[]
  reason?: string | null
}

/** For who can't see the marks beside the positions. */
function outcomeOf({ schedules, declines = [] }: Answer): string {
  const answers = responsesTo(schedules, declines).map(({ answer }) => answer)
  if (answers.every((answer) => answer === 'accept')) return 'Accepted'
  return answers.every((answer) => answer === 'decline') ? 'Declined' : 'Some accepted, some declined'
}

async function hasArrived({ schedules, declines = [] }: Answer): Promise<boolean> {
  const planIds = [...new Set(schedules.map(({ plan_id }) => plan_id))]
  const found = (await Promise.all(planIds.map(readSchedulesOfPlan))).flat()
  return responsesTo(schedules, declines).every((response) => isCarriedOut(response, found))
}

const answering = (name: string, onAnswered?: () => void): Write<Answer> => ({
  name,
  send: ({ schedules, declines, reason }) => respondToSchedules(schedules, declines, reason),
  // Not `sendAgain`: meanwhile the person may have answered otherwise, by a mail or on another phone.
  ifLost: (answer) => async () => (await hasArrived(answer)) || undefined,
  success(answer) {
    onAnswered?.()
    return outcomeOf(answer)
  },
  failure: toldAs('There was an error answering this request.'),
  thenRead: () => appEvents.emit(PLAN_ANSWER_ENDED),
})

const acceptanceOfAll = answering('answer all plans')
const nameFor = (planId: string | undefined) => `answer plan ${planId}`

/** One answer to a plan is sent at a time. `onAnswered` is called when all of it has arrived. */
export function usePlanAnswer(planId: string | undefined, onAnswered?: () => void) {
  const { hasFailed, send, ...answer } = useWrite(answering(nameFor(planId), onAnswered))
  const ofAll = useWrite(acceptanceOfAll)
  const { isSending, stopWaiting } = ofAll.isSending ? ofAll : answer
  return { isSending, stopWaiting, hasFailed, send }
}

/** For the requests of several plans. Those that are being answered already are left out. */
export function useAcceptanceOfAll() {
  const { isSending, send } = useWrite(acceptanceOfAll)
  const acceptAll = (schedules: Answerable[]) =>
    send({ schedules: schedules.filter(({ plan_id }) => !isBeingSent(nameFor(plan_id))) })
  return { isSending, acceptAll }
}
