// All that giving remembers of a session. It imports only types, so that a logout needn't load the feature.
import type { CalendarDate } from '@/date-formatting/calendar_dates'
import type { ShownOption } from './rules/payment_options'
import type { Rhythm } from './rules/schedules'
import type { Fund } from './service/giving_records'

/** What the person has chosen in the donation form. It belongs to the pad from which they came. */
export interface FormChoices {
  fund?: Fund | undefined
  rhythm?: Rhythm
  startDate?: CalendarDate | undefined
  /** What the gift was to be paid with, until it was gone. The next form, too, waits for a choice then. */
  goneOption?: ShownOption | undefined
}

export const donationsState = {
  /** Of the pad that has opened the form last. */
  formChoices: {} as FormChoices,
  stripeInitialized: false,
  /** The provider's start while it is under way. */
  initialization: null as Promise<void> | null,
}

export function resetDonations(): void {
  donationsState.formChoices = {}
  donationsState.stripeInitialized = false
  donationsState.initialization = null
}
