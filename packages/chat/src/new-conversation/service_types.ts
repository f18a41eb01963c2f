/** A team as the Didivizo area offers it. */
export interface ServicesTeamOption {
  /** What the search looks at. */
  name?: string
  teamName: string
  group?: string
  /** Place for place with the ids. */
  serviceTypeNames?: string[]
  serviceTypeAcronyms?: string[]
  value: { teamId: number; serviceTypeIds: number[] }
}

export interface ServiceTypeWithTeams {
  id: number
  name: string | undefined
  teams: { id: number; name: string }[]
}

/** The teams that the search finds, each under all of its service types. */
export function decorateTeamResponseItems(entries: ServicesTeamOption[], searchQuery = ''): ServiceTypeWithTeams[] {
  const holdsQuery = (text = '') => text.toLowerCase().includes(searchQuery.toLowerCase())
  const serviceTypes = new Map<number, ServiceTypeWithTeams>()
  for (const { name, teamName, serviceTypeNames = [], value } of entries) {
    if (!holdsQuery(name) && !holdsQuery(serviceTypeNames.join(','))) continue
    for (const [place, id] of value.serviceTypeIds.entries()) {
      const serviceType = serviceTypes.get(id) ?? { id, name: serviceTypeNames[place], teams: [] }
      serviceTypes.set(id, serviceType)
      if (!serviceType.teams.some((team) => team.id === value.teamId))
        serviceType.teams.push({ id: value.teamId, name: teamName })
    }
  }
  return [...serviceTypes.values()]
}

/** Selects them all, or none of them when all were selected. */
export function toggleTeams(selected: number[], teamIds: number[]): number[] {
  if (teamIds.every((id) => selected.includes(id))) return selected.filter((id) => !teamIds.includes(id))
  return [...new Set([...selected, ...teamIds])]
}

export const spansServiceTypes = (teams: ServicesTeamOption[]): boolean =>
  new Set(teams.flatMap(({ value }) => value.serviceTypeIds)).size > 1
