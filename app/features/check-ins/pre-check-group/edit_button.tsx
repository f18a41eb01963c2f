import { useEffect } from 'react'
import type { useModal } from '@/app-shell/hooks/use_toggle'
import { useWrite } from '@/core-services/query-cache/writes'
import { Modal } from '@/ui-foundation/modal/modal'
import { SendingForm } from '@/ui-foundation/modal/sending_form'
import { useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'
import { EditableHousehold } from '../choices/editable_household'
import { preCheckChange, savedPreChecksOf } from '../choices/pre_check_writes'
import { usePreChecks, useSetPreChecksAttributes } from '../choices/pre_checks_context'
import { formDataOf } from '../choices/pre_checks_state'
import { useHasPendingChoices, useHasPreCheckErrorAlerts, useSettledChoices } from '../choices/settled_choices'
import { useHouseholds, useVisiblePeople } from '../data/households_api'
import type { PreCheckGroupData } from '../data/pre_check_groups_api'
import type { HouseholdAtEvent } from '../data/records'
import { ActionRow } from '../parts/action_row'
import { SheetContent } from '../parts/done_sheet'

interface EditButtonProps {
  household: HouseholdAtEvent
  preCheckGroupId: string
  group: PreCheckGroupData
  modal: ReturnType<typeof useModal>
}

export function EditButton({ modal, ...props }: EditButtonProps) {
  const { group } = props
  const loadSaved = useSetPreChecksAttributes(savedPreChecksOf(group).preChecks)
  const households = useHouseholds({ refetchOnMount: false })
  const edit = () => {
    loadSaved()
    modal.open()
    // No channel tells of what other phones save, nor of a child whom they have added.
    group.refetch()
    households.refetch()
  }
  return (
    <>
      <ActionRow text="Edit precheck" onPress={edit} />
      <Modal visible={modal.isVisible} onClose={modal.close}>
        <EditSheet {...props} onSaved={modal.close} />
      </Modal>
    </>
  )
}

function EditSheet({
  household,
  preCheckGroupId,
  group,
  onSaved,
}: Omit<EditButtonProps, 'modal'> & { onSaved: () => void }) {
  const { preChecks, arrivals, refetch } = group
  const { dispatch } = usePreChecks()
  const choices = useSettledChoices()
  useUnsavedChanges(formDataOf(choices.chosen), { saved: formDataOf(choices.saved) })
  const { checkedInIds } = savedPreChecksOf(group)
  const isVisible = useVisiblePeople()
  const isListed = (personId: string) => isVisible(personId) && !checkedInIds.includes(personId)
  const hasErrorAlerts = useHasPreCheckErrorAlerts(isListed)
  const hasPendingChoices = useHasPendingChoices(isListed)
  const saving = useWrite({ ...preCheckChange(preCheckGroupId), thenRead: () => void refetch() }, onSaved)

  // A kiosk or another phone may be at work meanwhile.
  useEffect(
    () => dispatch({ type: 'take_over_saved', group: savedPreChecksOf({ preChecks, arrivals }) }),
    [dispatch, preChecks, arrivals],
  )
  return (
    <>
      <Modal.Header
        title="Edit precheck"
        headerRight={
          <Modal.HeaderDoneButton
            disabled={saving.isSending || hasErrorAlerts || hasPendingChoices}
            onPress={() => saving.send(choices)}
          >
            {saving.isSending ? 'Saving...' : 'Save'}
          </Modal.HeaderDoneButton>
        }
      />
      <SheetContent>
        <SendingForm of={saving}>
          <EditableHousehold {...household} alreadyCheckedIn={checkedInIds} />
        </SendingForm>
      </SheetContent>
    </>
  )
}
