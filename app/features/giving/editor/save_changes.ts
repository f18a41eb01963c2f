import { inSession } from '@/core-services/app-state/late_answers'
import { useWrite } from '@/core-services/query-cache/writes'
import { statusOf } from '@/core-services/requests/request_errors'
import { churchToday } from '../rules/schedules'
import { fetchRecurringDonation } from '../service/giving_reads'
import type { RecurringDonationSchedules } from '../service/giving_records'
import { saveEditedRecurringDonation } from '../service/giving_writes'
import { editingDetails, type GiftChanges, holdsAll, storedGift, takesComingDate, withChanges } from './donation_edit'
import { readStartDates } from './start_dates'

/** Its message is for people; without one they hear of it elsewhere. */
class NotSaved extends Error {}

/** Lays the changes over the gift as it is by now: the service has taken a payment since, or another phone changed it. */
async function saveChanges(id: string, changes: GiftChanges, schedules: RecurringDonationSchedules): Promise<void> {
  const current = await fetchRecurringDonation(id).catch((failure) => {
    // The editor reads it again, too: it tells that the gift is gone, and closes.
    throw statusOf(failure) === 404 ? new NotSaved() : failure
  })
  const stored = storedGift(current)
  const needsDates = takesComingDate(stored, changes)
  const comingDates = needsDates ? await inSession(() => readStartDates(changes.schedule ?? stored.schedule)) : []
  const today = churchToday()
  const edited = withChanges(stored, changes, comingDates, today)
  const areUnread = !!changes.nextOccurrence && comingDates.length === 0
  if (needsDates && (areUnread || !edited.nextOccurrence)) {
    throw new NotSaved('There was a problem loading start dates.')
  }
  if (!holdsAll(edited, changes)) {
    throw new NotSaved('This donation has changed in the meantime. Please check it and try again.')
  }
  await saveEditedRecurringDonation(id, editingDetails(stored, edited, today, schedules))
}

interface Saving {
  id: string
  schedules: RecurringDonationSchedules
  thenRead: () => unknown
  onSaved: () => void
}

export const useSaving = ({ id, schedules, thenRead, onSaved }: Saving) =>
  useWrite<GiftChanges>(
    {
      name: `change recurring donation ${id}`,
      send: (changes) => saveChanges(id, changes, schedules),
      ifLost: 'sendAgain',
      failure: (error) => (error instanceof NotSaved ? error.message : 'There was an error saving your changes.'),
      thenRead,
    },
    onSaved,
  )
