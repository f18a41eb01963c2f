import { useCallback, useRef, useState } from 'react'
import { useNewestLoad } from '@/app-shell/hooks/use_newest_load'
import { isPassingFailure } from '@/core-services/requests/passing_failure'
import { usePersistentWork } from '@/core-services/requests/persistent_work'
import { buildPlanDetailData, type PlanDetail, type PlanDetailData, type PlanNotes } from '../plan_records'
import type { Schedule } from '../schedule_records'
import { useCurrentOrganizationTimeZone } from '../screen_hooks'
import { fetchPlanDetail, fetchPlanNotes, readPlanDetail } from '../services_reads'

export type Plan = PlanDetailData & { planNotes: PlanNotes }

const noPlan: Plan = {
  planDates: '',
  serviceTypeName: '',
  schedules: [],
  groupedTimes: new Map(),
  planNotes: new Map(),
}

async function readNotes(planId: string, { schedules: [schedule], teamIds }: PlanDetail, isAwaited: () => boolean) {
  const serviceTypeId = schedule?.service_type_id
  return serviceTypeId ? fetchPlanNotes(serviceTypeId, planId, teamIds, isAwaited) : noPlan.planNotes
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
  // A quiet load that has begun since doesn't tell in its place.
  const beginToldLoad = useNewestLoad()
  const current = useRef(listeners)
  current.current = listeners
  const { runLater } = usePersistentWork(() => load('by itself'))

  const load = useCallback(
    async (how?: 'by pull' | 'by itself' | 'after an answer') => {
      // An empty condition could bring every plan under one "Accept".
      if (!planId) return setPlan(noPlan)
      const isNewest = beginLoad()
      setRefreshing(how === 'by pull')
      // What has kept an answer away has been told of.
      const isQuiet = how === 'by itself' || how === 'after an answer'
      const read = isQuiet ? readPlanDetail(planId, timeZone) : fetchPlanDetail(planId, timeZone, beginToldLoad())
      let failure: unknown
      const detail = await read.catch((reason) => {
        failure = reason
      })
      if (!isNewest()) return
      setRefreshing(false)
      setPlan((shown = noPlan) => (detail ? { ...shown, ...buildPlanDetailData(detail) } : shown))
      if (!detail) {
        if (how === 'by itself') throw failure
        if (isPassingFailure(failure)) runLater()
        return current.current.onFailed()
      }
      current.current.onLoaded(detail.schedules)
      // Nobody has to wait for them to answer.
      readNotes(planId, detail, isNewest).then(
        (planNotes) => isNewest() && planNotes && setPlan((shown = noPlan) => ({ ...shown, planNotes })),
      )
    },
    [planId, timeZone, beginLoad, beginToldLoad, runLater],
  )
  return { plan, refreshing, load }
}
