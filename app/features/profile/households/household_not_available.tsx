import { useOnceInFront } from '@/app-shell/hooks/use_once_in_front'
import type { ScreenProps } from '@/core-services/app-state/routes'
import { useReadBehind } from '@/core-services/query-cache/reads'
import { useCurrentPerson } from '@/core-services/session/session_context'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { AddMemberButton } from './add_member_buttons'
import { householdsOf } from './household_api'
import { HouseholdContact } from './household_contact'
import { useHouseholdEditingEnabled } from './use_household_editing_enabled'
import { useNewMember } from './use_new_member'

export function HouseholdNotAvailable({ navigation }: ScreenProps<'HouseholdNotAvailable'>) {
  const isEditingEnabled = useHouseholdEditingEnabled()
  const showHousehold = (householdId: string) => {
    if (navigation.isFocused()) navigation.replace('HouseholdDetail', { household_id: householdId })
  }
  const { addMember, sheet, isOpen } = useNewMember({
    failureMessage: 'There was an error creating this household. Please try again.',
    onEnd: ({ householdId }) => showHousehold(householdId),
  })
  // The office may put somebody into one while they look at this.
  const { data } = useReadBehind(householdsOf(useCurrentPerson().id ?? ''))
  const householdId = data?.households[0]?.id
  useOnceInFront(!!householdId && !isOpen, () => householdId && showHousehold(householdId))

  if (!isEditingEnabled) return <HouseholdContact isFullscreen />
  return (
    <BlankState iconName="household-o" message={"You don't have a household.\nAdd someone to get started."}>
      <AddMemberButton onAddMember={addMember} />
      {sheet}
    </BlankState>
  )
}
