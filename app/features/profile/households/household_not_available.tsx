import type { ScreenProps } from '@/core-services/app-state/routes'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { AddMemberButton } from './add_member_buttons'
import { HouseholdContact } from './household_contact'
import { useHouseholdEditingEnabled } from './use_household_editing_enabled'
import { useNewMember } from './use_new_member'

export function HouseholdNotAvailable({ navigation }: ScreenProps<'HouseholdNotAvailable'>) {
  const isEditingEnabled = useHouseholdEditingEnabled()
  const { addMember, sheet } = useNewMember({
    householdId: undefined,
    failureMessage: 'There was an error creating this household. Please try again.',
    onEnd: ({ householdId }) => {
      if (navigation.isFocused()) navigation.replace('HouseholdDetail', { household_id: householdId })
    },
  })
  if (!isEditingEnabled) return <HouseholdContact isFullscreen />
  return (
    <BlankState iconName="household-o" message={"You don't have a household.\nAdd someone to get started."}>
      <AddMemberButton onAddMember={addMember} />
      {sheet}
    </BlankState>
  )
}
