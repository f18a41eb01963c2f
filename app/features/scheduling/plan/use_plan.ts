import { useCallback, useRef, useState } from 'react'
import { useNewestLoad } from '@/app-shell/hooks/use_newest_load'
import { buildPlanDetailData, type PlanDetail, type PlanDetailData, type PlanNotes } from '../plan_records'
import type { Schedule } from '../schedule_records'
import { useCurrentOrganizationTimeZone } from '../screen_hooks'
import { fetchPlanDetail, fetchPlanNotes } from '../services_reads'

export type Plan = PlanDetailData & { planNotes: PlanNotes }

const noPlan: Plan = {
  planDates: '',
  serviceTypeName: '',
  schedules: [],
  groupedTimes: new Map(),
  planNotes: new Map(),
}

async function readNotes(planId: string, { schedules: [schedule], teamIds }: PlanDetail): Promise<PlanNotes> {
  return schedule?.service_type_id ? fetchPlanNotes(schedule.service_type_id, planId, teamIds) : new Map()
}

interface LoadListeners {
  onLoaded: (schedules: Schedule[]) => void
  onFailed: () => void
}

/** The person's side of a plan; nothing before the first load has ended. Only the newest load counts. */
export function usePlan(planId: string | undefined, listeners: LoadListeners) {
  const timeZone = useCurrentOrganizationTimeZone()
  const [plan, setPlan] = useState<Plan>()
  const [refreshing, setRefreshing] = useState(false)
  const beginLoad = useNewestLoad()
  const current = useRef(listeners)
  current.current = listeners

  const load = useCallback(
    async ({ isPull = false } = {}) => {
      // An empty condition could bring every plan under one "Accept".
      if (!planId) return setPlan(noPlan)
      const isNewest = beginLoad()
      setRefreshing(isPull)
      const detail = await fetchPlanDetail(planId, timeZone).catch(() => undefined)
      if (!isNewest()) return
      setRefreshing(false)
      setPlan((shown = noPlan) => (detail ? { ...shown, ...buildPlanDetailData(detail) } : shown))
      if (!detail) return current.current.onFailed()
      current.current.onLoaded(detail.schedules)
      // Nobody has to wait for them to answer.
      readNotes(planId, detail).then(
        (planNotes) => isNewest() && setPlan((shown = noPlan) => ({ ...shown, planNotes })),
      )
    },
    [planId, timeZone, beginLoad],
  )
  return { plan, refreshing, load }
}
