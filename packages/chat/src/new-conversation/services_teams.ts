import { useMemo } from 'react'
import { useApiGet } from '../service/cache/single_reads'
import { decorateTeamResponseItems, type ServicesTeamOption } from './service_types'
import { servicesChatRequestArgs } from './services_conversation'

export const TeamFilterTypes = { TeamsIlead: 'Teams I lead', MyTeams: 'My teams', All: 'All teams' } as const

export type TeamFilterType = (typeof TeamFilterTypes)[keyof typeof TeamFilterTypes]

/** As it is asked for, and as it comes back. */
const attributes = {
  'Teams I lead': ['teams_i_lead', 'teamsILead'],
  'My teams': ['my_teams', 'myTeams'],
  'All teams': ['teams', 'teams'],
} as const

const noTeams: ServicesTeamOption[] = []

function useTeamOptions(filterType: TeamFilterType) {
  const [field, attribute] = attributes[filterType]
  const query = useApiGet<Partial<Record<typeof attribute, ServicesTeamOption[]>>>(servicesChatRequestArgs(field))
  return { ...query, teams: query.data?.[attribute] ?? noTeams }
}

/** Every team that the person may pick. */
export const useServicesTeams = (): ServicesTeamOption[] => useTeamOptions(TeamFilterTypes.All).teams

/** By graph id. */
export function useServicesTeamsMap(): Record<string, ServicesTeamOption> {
  const teams = useServicesTeams()
  return useMemo(() => Object.fromEntries(teams.map((team) => [`Didivizo-Team-${team.value.teamId}`, team])), [teams])
}

type TeamSearch = { filterType?: TeamFilterType | undefined; searchQuery?: string | undefined }

export function useServiceTypesWithTeams({ filterType = TeamFilterTypes.TeamsIlead, searchQuery }: TeamSearch = {}) {
  const { teams, ...query } = useTeamOptions(filterType)
  return { ...query, serviceTypes: useMemo(() => decorateTeamResponseItems(teams, searchQuery), [teams, searchQuery]) }
}
