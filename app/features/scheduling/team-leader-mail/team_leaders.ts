import { useRead } from '@/core-services/query-cache/reads'
import { type Resource, relatedId } from '@/core-services/requests/json_api'
import { useCurrentPerson } from '@/core-services/session/session_context'
import { uniqueBy } from '../list_rules'
import { servicesPath } from '../services_api'

export interface TeamLeader {
  personId: string
  personName: string
  photoUrl: string | undefined
}

/** Each once, however many teams they lead. One whose person isn't included is left out. */
function teamLeadersOf({ data, included }: Record<'data' | 'included', Resource[]>): TeamLeader[] {
  const leaders = data.flatMap((leader) => {
    const personId = relatedId(leader, 'person')
    const person = included.find(({ type, id }) => type === 'Person' && id === personId)
    if (!person) return []
    const { first_name, last_name, photo_url } = person.attributes
    return { personId: person.id, personName: [first_name, last_name].filter(Boolean).join(' '), photoUrl: photo_url }
  })
  return uniqueBy(leaders, ({ personId }) => personId)
}

const params = {
  filter: 'not_archived,not_deleted',
  include: 'people',
  order: 'first_name,last_name',
  fields: { TeamLeader: 'id,person', Person: 'first_name,last_name,photo_url' },
}

export function useCurrentPersonAssignedTeamLeaders(): TeamLeader[] {
  const path = servicesPath`/people/${useCurrentPerson().id ?? ''}/assigned_team_leaders`
  return teamLeadersOf(useRead<Resource[]>({ path, params }, { refused: [] }))
}
