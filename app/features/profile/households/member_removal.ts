import { uILogAlert } from '@/core-services/monitoring/ui_log_alert'
import { offerActions } from '@/ui-foundation/offer_actions'
import { removePersonFromHousehold } from '../data/person_requests'
import type { Household, HouseholdPerson } from './household_data'

interface Removal {
  ownerId: string
  household: Household
  member: HouseholdPerson
  onRemoved: () => void
}

async function remove({ ownerId, household, member, onRemoved }: Removal): Promise<void> {
  try {
    const membership = member.relationships?.household_member?.data
    if (!membership) throw new Error('The member has no membership record')
    await removePersonFromHousehold(ownerId, household.id, membership)
    onRemoved()
  } catch (error) {
    const message = 'There was an error removing this member from this household. Please try again.'
    uILogAlert({ type: 'error', error, title: 'Error', message })
  }
}

export function handleDeleteMember(removal: Removal): void {
  const { member, household } = removal
  offerActions(
    [{ label: 'Yes, remove member', destructive: true, action: () => remove(removal) }],
    'Remove household member',
    `Are you sure you want to remove ${member.attributes['name']} from ${household.attributes.name || 'this household'}?`,
  )
}
