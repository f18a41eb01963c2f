import type { HouseholdSource } from '@/core-services/app-state/routes'
import { useCache } from '@/core-services/query-cache/cache_hooks'
import type { Resource } from '@/core-services/requests/json_api'
import { useCurrentPerson } from '@/core-services/session/session_context'
import { Request } from '@/core-services/signed-requests/request'
import { useHouseholdData } from '@/features/profile'
import { checkInsPath } from './check_ins_path'
import { throwPassingFailure } from './passing_failures'
import type { HouseholdSummary, Person } from './records'

/** The households that the church's records of people know. Whoever may not read them has none. */
export function useHouseholds({ refetchOnMount = true } = {}) {
  const { data, failure, ...read } = useHouseholdData({ suspense: true, refetchOnMount })
  throwPassingFailure(failure)
  return { ...read, households: data?.households ?? [] }
}

function usePeopleHousehold(householdId: string | undefined, isWanted: boolean): HouseholdSummary {
  const { data, failure } = useHouseholdData({ suspense: isWanted, refetchOnMount: false })
  if (isWanted) throwPassingFailure(failure)
  const household = data?.households?.find(({ id }) => id === householdId)
  return {
    household_id: household?.id,
    household_name: household?.attributes.name,
    people: (household && data?.membersByHousehold?.[household.id]) ?? [],
  }
}

/** The household of one that check-ins make up for whoever has no other. */
export function useArtificialHousehold(isWanted = true): HouseholdSummary {
  const person = useCurrentPerson()
  const path = person.id ? checkInsPath('people', person.id, 'artificial_household') : ''
  const { data: household } = useCache<Resource<{ name: string }> | undefined>({
    key: [path],
    function: async () => (await Request.get(path))?.data,
    enabled: isWanted && !!path,
    suspense: true,
    refetchOnMount: false,
  })
  return {
    household_id: household?.id,
    household_name: household?.attributes.name,
    people: person.id ? [person as Person] : [],
  }
}

export function useHousehold(source: HouseholdSource, householdId?: string): HouseholdSummary {
  const isOfPeople = source === 'PEOPLE'
  const ofPeople = usePeopleHousehold(householdId, isOfPeople)
  const artificial = useArtificialHousehold(!isOfPeople)
  return isOfPeople ? ofPeople : artificial
}

/** A child sees nobody but herself. */
export function useVisiblePeople() {
  const me = useCurrentPerson()
  return (personId: string | undefined): boolean => !me.attributes?.child || personId === me.id
}
