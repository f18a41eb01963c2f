import { useEffect, useState } from 'react'
import { spansServiceTypes } from '../service_types'
import type { PlanId } from '../services_conversation'
import { useServicesTeams } from '../services_teams'

/** The teams and the plan of the form. What the teams sheet hands back replaces both. */
export function useTeamSelection(initialTeamIds: number[] | undefined, initialPlanId: PlanId | undefined) {
  const [teamIds, setTeamIds] = useState(() => [...new Set(initialTeamIds)])
  const [planId, setPlanId] = useState(initialPlanId)
  const [wantsPlan, setWantsPlan] = useState(false)
  useEffect(() => {
    setTeamIds([...new Set(initialTeamIds)])
    setPlanId(initialPlanId)
  }, [initialTeamIds, initialPlanId])

  const teams = useServicesTeams().filter(({ value }) => teamIds.includes(value.teamId))
  const spansSeveral = spansServiceTypes(teams)
  return {
    teamIds,
    teams,
    planId,
    setPlanId,
    wantsPlan,
    spansSeveral,
    filtersByPlan: wantsPlan && teamIds.length > 0 && !spansSeveral,
    removeTeam: (removed: number) => setTeamIds(teamIds.filter((id) => id !== removed)),
    switchPlanFilter(isOn: boolean) {
      setWantsPlan(isOn)
      if (!isOn) setPlanId(undefined)
    },
  }
}

export type TeamSelection = ReturnType<typeof useTeamSelection>
