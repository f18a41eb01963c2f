import type { AppRoutes, HouseholdSource } from '@/core-services/app-state/routes'
import type { Resource } from '@/core-services/requests/json_api'
import { getPreCheckGroupForHousehold } from '../data/pre_check_group_data'
import type { CheckInGroup } from '../data/records'

type Target = 'PreCheckGroupDetail' | 'CheckInsEventHouseholdForm' | 'CheckInGroupsIndex'

export type HouseholdRoute = { [Name in Target]: [name: Name, params: AppRoutes[Name]] }[Target]

interface EventStanding {
  eventId: string
  eventName: string | undefined
  householdSource: HouseholdSource
  /** By the household's id. */
  checkInGroups: Record<string, CheckInGroup[]>
  /** Nothing, when they are refused. */
  preCheckGroups: Resource[] | undefined
  startNew?: boolean | undefined
  displayAlreadyPreCheckedMessage?: boolean | undefined
}

/** Where a household goes on: to its check-ins, to its pre-check, or to the form that makes one. */
export function routeOfHousehold(householdId: string, standing: EventStanding): HouseholdRoute {
  const { eventId, eventName, householdSource, preCheckGroups, startNew, displayAlreadyPreCheckedMessage } = standing
  const checkInGroups = standing.checkInGroups[householdId] ?? []
  // The page of the pre-check shows the one group that a kiosk has made of it.
  const hasOthers =
    checkInGroups.length > 1 ||
    checkInGroups.some(({ attributes }) => !preCheckGroups || !attributes.created_from_pre_check_group)
  if (hasOthers && !startNew) {
    return [
      'CheckInGroupsIndex',
      { eventId, eventName, householdSource, possibleHouseholdId: householdId, checkInGroups },
    ]
  }

  const household = { eventId, householdSource, householdId }
  const preCheckGroupId = getPreCheckGroupForHousehold(preCheckGroups ?? [], householdId)?.id
  return preCheckGroupId
    ? ['PreCheckGroupDetail', { ...household, preCheckGroupId, displayAlreadyPreCheckedMessage }]
    : ['CheckInsEventHouseholdForm', { ...household, eventName }]
}
