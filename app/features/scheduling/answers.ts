// Answering scheduling requests, from the plan, from the schedule or from "Me".
import { appEvents, PLAN_ANSWER_ENDED } from '@/core-services/app-state/app_events'
import { isBeingSent, useIsBeingSent, useWrite, type Write } from '@/core-services/query-cache/writes'
import type { Answerable } from './decline_ids'
import { respondToSchedules, toldAs } from './services_api'

export interface Answer {
  schedules: Answerable[]
  /** Decline ids. What isn't declined is accepted. */
  declines?: string[]
  reason?: string | null
}

const answering = (name: string): Write<Answer> => ({
  name,
  send: ({ schedules, declines, reason }) => respondToSchedules(schedules, declines, reason),
  ifLost: 'sendAgain',
  success: ({ declines }) => (declines?.length ? 'Declined' : 'Accepted'),
  failure: toldAs('There was an error answering this request.'),
  thenRead: () => appEvents.emit(PLAN_ANSWER_ENDED),
})

const acceptanceOfAll = answering('answer all plans')
const nameFor = (planId: string | undefined) => `answer plan ${planId}`

/** One answer to a plan is sent at a time. `onAnswered` is called when all of it has arrived. */
export function usePlanAnswer(planId: string | undefined, onAnswered?: () => void) {
  const write = answering(nameFor(planId))
  const { isSending, hasFailed, send } = useWrite<Answer>({
    ...write,
    async send(answer) {
      await write.send(answer)
      onAnswered?.()
    },
  })
  const isAcceptingAll = useIsBeingSent(acceptanceOfAll.name)
  return { isSending: isSending || isAcceptingAll, hasFailed, send }
}

/** For the requests of several plans. Those that are being answered already are left out. */
export function useAcceptanceOfAll() {
  const { isSending, send } = useWrite(acceptanceOfAll)
  const acceptAll = (schedules: (Answerable & { plan_id: string })[]) =>
    send({ schedules: schedules.filter(({ plan_id }) => !isBeingSent(nameFor(plan_id))) })
  return { isSending, acceptAll }
}
