import { useEffect, useEffectEvent, useState } from 'react'
import { useModal } from '@/app-shell/hooks/use_toggle'
import { appEvents, PLAN_ANSWER_ENDED } from '@/core-services/app-state/app_events'
import { usePlanAnswer } from '../answers'
import type { Schedule } from '../schedule_records'
import { type Choices, declineWhole, noChoices, schedulesToAnswer } from './plan_choices'

export type PlanResponse = ReturnType<typeof usePlanResponse>

/** The person's answer to a plan, from the first choice until the plan shows it. */
export function usePlanResponse(planId: string | undefined, reload: () => Promise<unknown>) {
  const [choices, setChoices] = useState(noChoices)
  const [isReloading, setIsReloading] = useState(false)
  const reasonEntry = useModal()
  const { isSending, stopWaiting, hasFailed, send } = usePlanAnswer(planId, () => setChoices(noChoices))

  // Also for whoever has left the plan meanwhile and come back: they have read it as it was before.
  const reloadAfterwards = useEffectEvent(() => {
    setIsReloading(true)
    reload().finally(() => setIsReloading(false))
  })
  useEffect(() => appEvents.on(PLAN_ANSWER_ENDED, () => reloadAfterwards()), [])

  function answer(schedules: Schedule[], chosen: Choices) {
    const { declines, declineReason } = chosen
    send({ schedules: schedulesToAnswer(schedules, chosen), declines, reason: declineReason })
  }
  return {
    choices,
    setChoices,
    reasonEntry,
    isSending,
    processing: isSending || (isReloading && !hasFailed),
    stopWaiting() {
      stopWaiting()
      setIsReloading(false)
    },
    hasFailed,
    acceptSchedules: (schedules: Schedule[]) => answer(schedules, noChoices),
    submit(schedules: Schedule[], declineReason: string | null) {
      // The choices outlive an answer that fails.
      const chosen = { ...choices, declineReason }
      setChoices(chosen)
      answer(schedules, chosen)
    },
    beginDecline(schedule: Schedule) {
      setChoices((held) => declineWhole(held, schedule))
      reasonEntry.open()
    },
  }
}
