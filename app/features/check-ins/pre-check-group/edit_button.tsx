import { useEffect, useMemo } from 'react'
import type { useModal } from '@/app-shell/hooks/use_toggle'
import { usePromise } from '@/core-services/app-state/use_promise'
import { Modal } from '@/ui-foundation/modal/modal'
import { EditableHousehold } from '../choices/editable_household'
import {
  useHasPendingChoices,
  useHasPreCheckErrorAlerts,
  usePreChecks,
  usePreChecksFormData,
  useSetPreChecksAttributes,
} from '../choices/pre_checks_context'
import { changedPeople, convertPreChecksToProviderState } from '../choices/pre_checks_state'
import { type PreCheckGroupData, updatePreCheckGroup } from '../data/pre_check_groups_api'
import type { HouseholdAtEvent } from '../data/records'
import { ActionRow } from '../parts/action_row'
import { SheetContent } from '../parts/done_sheet'
import { useSingleWrite } from '../parts/use_single_write'

interface EditButtonProps {
  household: HouseholdAtEvent
  preCheckGroupId: string
  group: PreCheckGroupData
  modal: ReturnType<typeof useModal>
}

export function EditButton({ household, preCheckGroupId, group, modal }: EditButtonProps) {
  const { preChecks, checkedInPeople } = group
  const { dispatch, lastSaved } = usePreChecks()
  const formData = usePreChecksFormData()
  const hasErrorAlerts = useHasPreCheckErrorAlerts()
  const hasPendingChoices = useHasPendingChoices()
  const saved = useMemo(() => convertPreChecksToProviderState(preChecks), [preChecks])
  const loadSaved = useSetPreChecksAttributes(saved)

  // A kiosk or another phone may be at work meanwhile. Whom they have changed is taken over; the edits for all others stay.
  useEffect(() => {
    const ids = [...checkedInPeople.map(({ id }) => id), ...changedPeople(lastSaved.current, saved)]
    lastSaved.current = saved
    dispatch({ type: 'take_over_people', attributes: Object.fromEntries(ids.map((id) => [id, saved[id] ?? []])) })
  }, [dispatch, lastSaved, checkedInPeople, saved])

  const edit = () => {
    loadSaved()
    modal.open()
    // No channel tells of what other phones save.
    group.refetch()
  }
  // Until the group has come again, the next edit would begin with the choices from before the save.
  const { resolve: readAgain, isPending: isOutdated } = usePromise(group.refetch)
  const save = useSingleWrite(async () => {
    await updatePreCheckGroup(preCheckGroupId, formData).catch((failure) => {
      // It may have named what another phone has deleted, or been saved although its answer was lost.
      group.refetch()
      throw failure
    })
    readAgain()
    modal.close()
  })
  return (
    <>
      <ActionRow text="Edit precheck" disabled={isOutdated || save.isRunning} onPress={edit} />
      <Modal visible={modal.isVisible} onClose={modal.close}>
        <Modal.Header
          title="Edit precheck"
          headerRight={
            <Modal.HeaderDoneButton disabled={save.isRunning || hasErrorAlerts || hasPendingChoices} onPress={save.run}>
              {save.isRunning ? 'Saving...' : 'Save'}
            </Modal.HeaderDoneButton>
          }
        />
        <SheetContent>
          <EditableHousehold {...household} alreadyCheckedIn={checkedInPeople.map(({ id }) => id)} />
        </SheetContent>
      </Modal>
    </>
  )
}
