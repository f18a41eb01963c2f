import { useCallback, useRef, useState } from 'react'
import { useNewestLoad } from '@/app-shell/hooks/use_newest_load'
import { useCurrentOrganizationTimeZone } from '../screen_hooks'
import { fetchPlanDetail, fetchPlanNotes } from '../services_reads'
import { buildPlanDetailData, type PlanDetailData, type PlanNotes } from './plan_data'

export type Plan = PlanDetailData & { planNotes: PlanNotes }

const noPlan: Plan = {
  planDates: '',
  serviceTypeName: '',
  schedules: [],
  groupedTimes: new Map(),
  planNotes: new Map(),
}

async function readPlan(planId: string | undefined, timeZone: string): Promise<Plan> {
  // An empty condition could bring every plan under one "Accept".
  if (!planId) return noPlan
  const detail = await fetchPlanDetail(planId, timeZone)
  const serviceTypeId = detail.schedules[0]?.service_type_id
  const planNotes = serviceTypeId ? await fetchPlanNotes(serviceTypeId, planId, detail.teamIds) : new Map()
  return { ...buildPlanDetailData(detail), planNotes }
}

interface LoadListeners {
  onLoaded: (plan: Plan) => void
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
      const isNewest = beginLoad()
      setRefreshing(isPull)
      const loaded = await readPlan(planId, timeZone).catch(() => undefined)
      if (!isNewest()) return
      setRefreshing(false)
      setPlan((shown) => loaded ?? shown ?? noPlan)
      if (loaded) current.current.onLoaded(loaded)
      else current.current.onFailed()
    },
    [planId, timeZone, beginLoad],
  )
  return { plan, refreshing, load }
}
