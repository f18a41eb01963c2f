import { useState } from 'react'
import { ScrollView } from 'react-native'
import { useSubmit } from '@/app-shell/hooks/use_one_at_a_time'
import type { Document } from '@/core-services/requests/json_api'
import { useSafeAreaInsets } from '@/platform/device/display'
import { Alert } from '@/platform/windows/alert'
import { Modal } from '@/ui-foundation/modal/modal'
import { ModalHeader } from '@/ui-foundation/modal/modal_header'
import { amountToSend, reachesMinimum } from '../rules/amounts'
import type { EditedDesignation } from '../rules/donation_bodies'
import { editingMyGivingRecurringPaymentMethods } from '../rules/payment_options'
import { loadingErrorAlert, minimumDonationAlert } from '../service/giving_alerts'
import type { Fund, GivingOrg, RecurringDonation, RecurringDonationSchedules } from '../service/giving_records'
import { deleteRecurringDonation, saveEditedRecurringDonation } from '../service/giving_writes'
import { useGivingPerson } from '../service/organization_hooks'
import { usePaymentMethods } from '../service/payment_method_hooks'
import { DetailItem } from './detail_item'
import {
  type DonationEdit,
  editingDetails,
  editOf,
  nextOccurrenceOf,
  nextOn,
  paused,
  rescheduled,
  resumed,
} from './donation_edit'
import { DeleteButton, PauseButton } from './editor_buttons'
import { Loader, RenderHeader } from './editor_layout'
import { EditRecurringDonationPaymentMethods } from './payment_method_row'
import { EditRecurringDonationSchedule, EditRecurringDonationStatus } from './schedule_rows'
import { useStartDates } from './use_start_dates'

export interface EditorHost {
  closeModalHandler: () => void
  /** Called after the gift was saved or deleted. */
  refetch?: (() => unknown) | undefined
}

interface EditorProps extends EditorHost {
  document: Document<RecurringDonation>
  org: GivingOrg
  funds: Fund[]
  schedules: RecurringDonationSchedules
}

export function Editor({ document, org, funds, schedules, closeModalHandler, refetch }: EditorProps) {
  const { bottom } = useSafeAreaInsets()
  const givingPerson = useGivingPerson()
  const { data: methods, failure } = usePaymentMethods({ forceGiving: true })
  const [edit, setEdit] = useState(() => editOf(document))
  const { dates, ensureDates } = useStartDates(edit.schedule)
  const { isBusy: isSaving, submit: send } = useSubmit(
    async (write: () => Promise<string | undefined>) => (await write()) === 'ok',
    () => {
      closeModalHandler()
      refetch?.()
    },
  )

  const change = (changes: Partial<DonationEdit>) => setEdit((before) => ({ ...before, ...changes }))
  const changeDetail = (changed: EditedDesignation) =>
    change({ details: edit.details.map((detail) => (detail.id === changed.id ? changed : detail)) })

  async function save() {
    const isRescheduled = edit.firstDateBecause === 'rescheduled'
    const needsDates = isRescheduled || (edit.firstDateBecause && dates === undefined)
    const comingDates = needsDates ? await ensureDates() : (dates ?? null)
    // The stored date would take money on a day that the person has given up.
    if (isRescheduled && !comingDates?.length) {
      if (comingDates) loadingErrorAlert('There was a problem loading start dates.')
      return undefined
    }
    return saveEditedRecurringDonation(document.data.id, editingDetails(edit, comingDates, schedules))
  }

  function handleUpdate() {
    if (!reachesMinimum(amountToSend(edit.details[0]?.amount ?? ''))) minimumDonationAlert()
    else if (!edit.paymentMethodId)
      Alert.alert('No Payment Method', 'Please select a payment method for this donation.')
    else send(save)
  }

  if (isSaving) return <Loader />
  return (
    <Modal.Content>
      <ModalHeader
        title="Edit donation"
        closeModalHandler={() => closeModalHandler()}
        headerRight={<Modal.HeaderDoneButton onPress={handleUpdate}>Update</Modal.HeaderDoneButton>}
      />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={{ paddingBottom: bottom }}>
        <RenderHeader title="Details" />
        {edit.details.map((detail) => (
          <DetailItem key={detail.id} detail={detail} funds={funds} onChange={changeDetail} />
        ))}
        <RenderHeader title="Payment method" />
        <EditRecurringDonationPaymentMethods
          org={org}
          givingPerson={givingPerson}
          paymentMethods={methods && !failure ? editingMyGivingRecurringPaymentMethods(org, methods) : undefined}
          paymentMethodId={edit.paymentMethodId}
          onPaymentMethodChange={(paymentMethodId) => change({ paymentMethodId })}
          closeEditor={closeModalHandler}
        />
        <RenderHeader title="Schedule" />
        <EditRecurringDonationSchedule
          schedule={edit.schedule}
          schedules={schedules}
          onScheduleChange={(schedule) => change(rescheduled(schedule))}
        />
        {!edit.onHold && (
          <EditRecurringDonationStatus
            nextOccurrence={nextOccurrenceOf(edit, dates)}
            occurrences={dates ?? []}
            ensureOccurrences={ensureDates}
            onNextOccurrenceChange={(day) => change(nextOn(day))}
          />
        )}
        <PauseButton isOnHold={edit.onHold} onPause={() => change(paused)} onResume={() => change(resumed(edit))} />
        <DeleteButton onDelete={() => send(() => deleteRecurringDonation(document.data.id))} />
      </ScrollView>
    </Modal.Content>
  )
}
