import type { HouseholdSource } from '@/core-services/app-state/routes'
import { useRead } from '@/core-services/query-cache/reads'
import type { Resource } from '@/core-services/requests/json_api'
import { useCurrentPerson } from '@/core-services/session/session_context'
import { type HouseholdData, useHouseholdData } from '@/features/profile'
import { checkInsPath } from './check_ins_path'
import { heldForPickUp } from './held_for_pick_up'
import type { HouseholdSummary, Person } from './records'

const none: HouseholdData = { households: [], membersByHousehold: {}, maxHouseholdSize: 0 }

/**
 * The households that the church's records of people know. Whoever may not read them has none. What merely couldn't be
 * read must not count as none: a parent would get an empty form in place of the codes.
 */
export function useHouseholds(options: { refetchOnMount?: boolean } = {}) {
  const { data, ...read } = useHouseholdData({ ...heldForPickUp, ...options, refused: none })
  return { ...read, ...data }
}

function usePeopleHousehold(householdId: string | undefined): HouseholdSummary {
  const { households, membersByHousehold } = useHouseholds({ refetchOnMount: false })
  const household = households.find(({ id }) => id === householdId)
  return {
    household_id: household?.id,
    household_name: household?.attributes.name,
    people: (household && membersByHousehold[household.id]) ?? [],
  }
}

/** The household of one that check-ins make up for whoever has no other. */
export function useArtificialHousehold(isWanted = true): HouseholdSummary {
  const person = useCurrentPerson()
  const path = isWanted && person.id ? checkInsPath('people', person.id, 'artificial_household') : undefined
  const { data: household } = useRead<Resource<{ name: string }>>(path, { ...heldForPickUp, refetchOnMount: false })
  return {
    household_id: household?.id,
    household_name: household?.attributes.name,
    people: person.id ? [person as Person] : [],
  }
}

export function useHousehold(source: HouseholdSource, householdId?: string): HouseholdSummary {
  const isOfPeople = source === 'PEOPLE'
  const ofPeople = usePeopleHousehold(householdId)
  const artificial = useArtificialHousehold(!isOfPeople)
  return isOfPeople ? ofPeople : artificial
}

/** A child sees nobody but herself. */
export function useVisiblePeople() {
  const me = useCurrentPerson()
  return (personId: string | undefined): boolean => !me.attributes?.child || personId === me.id
}
