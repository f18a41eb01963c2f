import { useCurrentPerson } from '@/core-services/session/session_context'
import { askToConfirm, useAcceptanceOfAll, usePendo, usePlanAnswer } from '@/features/scheduling'
import { type PlanItem, schedulesOf } from './feed_records'

/** Accepts what one plan asks for, after a question. */
export function useAcceptPlan(request: PlanItem) {
  const { id: personId = '' } = useCurrentPerson()
  const { track } = usePendo()
  const { isSending, send } = usePlanAnswer(request.plan_id)
  const acceptPlan = () =>
    askToConfirm('Accept plan requests?', 'This will accept all pending requests for this plan.', () => {
      track('Accept')
      send({ schedules: schedulesOf(request, personId) })
    })
  return { isSending, acceptPlan }
}

export function useAcceptAll() {
  const { id: personId = '' } = useCurrentPerson()
  const { track } = usePendo()
  const { acceptAll } = useAcceptanceOfAll()
  return (requests: PlanItem[]) =>
    askToConfirm('Accept All Scheduling Requests?', 'This will accept all scheduling requests for all plans.', () => {
      track('Accept all scheduling requests')
      acceptAll(requests.flatMap((request) => schedulesOf(request, personId)))
    })
}
