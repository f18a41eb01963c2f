import { ScrollView } from 'brindo'
import { useState } from 'react'
import { useReadBehind } from '@/core-services/query-cache/reads'
import { useWrite } from '@/core-services/query-cache/writes'
import type { Document } from '@/core-services/requests/json_api'
import { useSafeAreaInsets } from '@/platform/device/display'
import { pageChanged } from '@/platform/gestures/second_taps'
import { Alert } from '@/platform/windows/alert'
import { Modal } from '@/ui-foundation/modal/modal'
import { SendingForm } from '@/ui-foundation/modal/sending_form'
import { useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'
import { amountToSend, reachesMinimum } from '../rules/amounts'
import { giftText, includedOfType } from '../rules/history_texts'
import { editingMyGivingRecurringPaymentMethods } from '../rules/payment_options'
import { churchToday } from '../rules/schedules'
import { allFunds, reloadChoices } from '../service/form_hooks'
import { incompleteAlert, minimumDonationAlert } from '../service/giving_alerts'
import type { GivingOrg, RecurringDonation, RecurringDonationSchedules } from '../service/giving_records'
import { deleteRecurringDonation } from '../service/giving_writes'
import { givingMethods } from '../service/payment_method_hooks'
import { DetailItem } from './detail_item'
import { type GiftChanges, shownChanges, storedGift, takesComingDate, unchanged, withChanges } from './donation_edit'
import { DeleteButton, PauseButton } from './editor_buttons'
import { RenderHeader } from './editor_layout'
import { EditRecurringDonationPaymentMethods } from './payment_method_row'
import { useSaving } from './save_changes'
import { EditRecurringDonationSchedule, EditRecurringDonationStatus } from './schedule_rows'
import { useStartDates } from './start_dates'

export interface EditorHost {
  closeModalHandler: () => unknown
  /** Called after the gift was saved or deleted. */
  refetch?: (() => unknown) | undefined
}

interface EditorProps extends EditorHost {
  document: Document<RecurringDonation>
  reload: () => unknown
  org: GivingOrg
  schedules: RecurringDonationSchedules
}

/** What was chosen in the editor may have been removed elsewhere since. */
const isGone = (chosen: string | undefined, list: { id: string }[] | undefined) =>
  !!chosen && !!list && !list.some(({ id }) => id === chosen)

export function Editor({ document, reload, org, schedules, closeModalHandler, refetch }: EditorProps) {
  const { id } = document.data
  const { bottom } = useSafeAreaInsets()
  const { data: methods } = useReadBehind(givingMethods)
  const { data: openFunds } = useReadBehind(allFunds)
  const giftFunds = includedOfType(document.included ?? [], 'Fund')
  const [changes, setChanges] = useState(unchanged)
  const change = (more: Partial<GiftChanges>) => setChanges((before) => ({ ...before, ...more }))

  const stored = storedGift(document)
  const schedule = changes.schedule ?? stored.schedule
  const startDates = useStartDates(schedule)
  const gift = withChanges(stored, changes, startDates.dates, churchToday())
  // Who has changed it back has nothing to lose.
  useUnsavedChanges(gift, { saved: stored })

  const saving = useSaving({
    id,
    schedules,
    thenRead() {
      reloadChoices()
      return Promise.all([reload(), refetch?.()])
    },
    onSaved: closeModalHandler,
  })
  const deletion = useWrite(
    {
      name: `delete recurring donation ${id}`,
      send: () => deleteRecurringDonation(id),
      ifLost: 'sendAgain',
      failure: 'There was an error deleting the recurring donation from your account.',
      thenRead: () => refetch?.(),
    },
    closeModalHandler,
  )

  function handleUpdate() {
    const funds = openFunds && [...openFunds, ...giftFunds]
    if (!reachesMinimum(amountToSend(gift.details[0]?.amount ?? ''))) minimumDonationAlert()
    else if (gift.details.some(({ id }) => isGone(changes.details[id]?.fundId, funds)))
      incompleteAlert('Please select a fund and try again.')
    else if (!gift.paymentMethodId || isGone(changes.paymentMethodId, methods))
      Alert.alert('No Payment Method', 'Please select a payment method for this donation.')
    else saving.send(shownChanges(changes, gift))
  }

  return (
    <Modal.Content>
      <SendingForm of={[saving, deletion]}>
        <Modal.Header
          title="Edit donation"
          headerRight={<Modal.HeaderDoneButton onPress={handleUpdate}>Update</Modal.HeaderDoneButton>}
        />
        <ScrollView contentContainerStyle={{ paddingBottom: bottom }}>
          <RenderHeader title="Details" />
          {gift.details.map((detail) => (
            <DetailItem
              key={detail.id}
              detail={detail}
              giftFunds={giftFunds}
              onChange={(more) =>
                change({ details: { ...changes.details, [detail.id]: { ...changes.details[detail.id], ...more } } })
              }
            />
          ))}
          <RenderHeader title="Payment method" />
          <EditRecurringDonationPaymentMethods
            org={org}
            paymentMethods={methods ? editingMyGivingRecurringPaymentMethods(org, methods) : undefined}
            paymentMethodId={gift.paymentMethodId}
            onPaymentMethodChange={(paymentMethodId) => change({ paymentMethodId })}
            closeEditor={closeModalHandler}
          />
          <RenderHeader title="Schedule" />
          <EditRecurringDonationSchedule
            schedule={gift.schedule}
            schedules={schedules}
            onScheduleChange={(picked) => change({ schedule: picked, nextOccurrence: undefined })}
          />
          {!gift.onHold && (gift.nextOccurrence || takesComingDate(stored, changes)) && (
            <EditRecurringDonationStatus
              nextOccurrence={gift.nextOccurrence}
              {...startDates}
              onNextOccurrenceChange={(day) => change({ nextOccurrence: day })}
            />
          )}
          <PauseButton
            isOnHold={gift.onHold}
            onToggle={() => {
              // Who thinks again has changed nothing.
              change({ onHold: gift.onHold === stored.onHold ? !stored.onHold : undefined })
              // With the row above it gone, "Delete" comes to lie under the finger.
              pageChanged()
            }}
          />
          <DeleteButton gift={giftText(document)} onDelete={() => deletion.send()} />
        </ScrollView>
      </SendingForm>
    </Modal.Content>
  )
}
