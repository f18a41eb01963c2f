import type { Write } from '@/core-services/query-cache/writes'
import { offerActions } from '@/ui-foundation/offer_actions'
import { removePersonFromHousehold } from '../data/person_requests'
import { reloadHouseholds } from '../data/shown_profiles'
import { tellOfFailure } from './household_alerts'
import type { Household, HouseholdPerson } from './household_data'

interface Removal {
  household: Household
  member: HouseholdPerson
}

export const memberRemoval = (ownerId: string): Write<Removal> => ({
  name: 'remove household member',
  async send({ household, member }) {
    const membership = member.relationships?.household_member?.data
    if (!membership) throw new Error('The member has no membership record')
    await removePersonFromHousehold(ownerId, household.id, membership)
  },
  ifLost: 'sendAgain',
  failure: tellOfFailure('There was an error removing this member from this household. Please try again.'),
  thenRead: reloadHouseholds,
})

export function handleDeleteMember(removal: Removal, remove: (removal: Removal) => void): void {
  const { member, household } = removal
  offerActions(
    [{ label: 'Yes, remove member', destructive: true, action: () => remove(removal) }],
    'Remove household member',
    `Are you sure you want to remove ${member.attributes['name']} from ${household.attributes.name || 'this household'}?`,
  )
}
