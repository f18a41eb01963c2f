import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useNamedWork } from '@/app-shell/hooks/use_one_at_a_time'
import { useModal } from '@/app-shell/hooks/use_toggle'
import { responsesTo } from '../decline_ids'
import type { Schedule } from '../schedule_records'
import { respondToSchedules } from '../services_api'
import { type Choices, choicesAfterFailure, declineWhole, noChoices, schedulesToAnswer } from './plan_choices'

export type PlanResponse = ReturnType<typeof usePlanResponse>

/** The person's answer to a plan, from the first choice until it is sent. */
export function usePlanResponse(planId: string | undefined, reload: () => void) {
  const [choices, setChoices] = useState(noChoices)
  const reasonEntry = useModal()
  const { isRunning: processing, run } = useNamedWork(`answer plan ${planId}`)

  // Also for whoever has left the plan meanwhile and come back: they have read it as it was before.
  const wasProcessing = useRef(processing)
  const reloadAfterwards = useEffectEvent(reload)
  useEffect(() => {
    if (wasProcessing.current && !processing) reloadAfterwards()
    wasProcessing.current = processing
  }, [processing])

  async function doRespondToSchedules(schedules: Schedule[], sent: Choices) {
    const answered = schedulesToAnswer(schedules, sent)
    const outcomes = await run(() => respondToSchedules(answered, sent.declines, sent.declineReason))
    if (!outcomes) return
    const failed = responsesTo(answered, sent.declines).filter((_, index) => outcomes[index] === 'error')
    const failedIds = failed.map(({ schedule }) => schedule.id)
    setChoices(choicesAfterFailure(sent, failedIds))
  }

  return {
    choices,
    setChoices,
    reasonEntry,
    processing,
    acceptSchedules: (schedules: Schedule[]) => doRespondToSchedules(schedules, noChoices),
    submit: (schedules: Schedule[], declineReason: string | null) =>
      doRespondToSchedules(schedules, { ...choices, declineReason }),
    beginDecline(schedule: Schedule) {
      setChoices((held) => declineWhole(held, schedule))
      reasonEntry.open()
    },
  }
}
