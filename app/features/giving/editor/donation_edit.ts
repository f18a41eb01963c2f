// A recurring gift while it is being changed.
import type { Document } from '@/core-services/requests/json_api'
import { relatedId, relatedIds } from '@/core-services/requests/json_api'
import type { CalendarDate } from '@/date-formatting/calendar_dates'
import type { EditedDesignation, EditingDetails } from '../rules/donation_bodies'
import { includedOfType } from '../rules/history_texts'
import { churchToday, getFrequencyDate, scheduleKind } from '../rules/schedules'
import type { DonationSchedule, RecurringDonation, RecurringDonationSchedules } from '../service/giving_records'

export interface DonationEdit {
  details: EditedDesignation[]
  paymentMethodId: string | undefined
  schedule: DonationSchedule
  /** The stored or picked date. It goes with the schedule that it belongs to. */
  nextOccurrence: CalendarDate | null
  /** The day on which that date was read or picked. */
  nextOccurrenceAsOf: CalendarDate
  /** Why the schedule's first date counts in its place. */
  firstDateBecause: 'rescheduled' | 'resumed' | null
  onHold: boolean
  releaseHoldAt: CalendarDate | null
}

function getDonationDetails({ data, included = [] }: Document<RecurringDonation>): EditedDesignation[] {
  const designations = includedOfType(included, 'RecurringDonationDesignation')
  return relatedIds(data, 'designations')
    .flatMap((wanted) => designations.find(({ id }) => id === wanted) ?? [])
    .map((designation) => ({
      id: designation.id,
      amount: ((designation.attributes['amount_cents'] ?? 0) / 100).toFixed(2),
      fundId: relatedId(designation, 'fund'),
    }))
}

export function editOf(document: Document<RecurringDonation>): DonationEdit {
  const { schedule, next_occurrence, on_hold_indefinitely, release_hold_at } = document.data.attributes
  return {
    details: getDonationDetails(document),
    paymentMethodId: relatedId(document.data, 'payment_method'),
    schedule: schedule ?? {},
    nextOccurrence: next_occurrence ?? null,
    nextOccurrenceAsOf: churchToday(),
    firstDateBecause: null,
    onHold: !!on_hold_indefinitely,
    releaseHoldAt: release_hold_at ?? null,
  }
}

type Change = Partial<DonationEdit>

export const rescheduled = (schedule: DonationSchedule): Change => ({
  schedule,
  nextOccurrence: null,
  firstDateBecause: 'rescheduled',
})

export const nextOn = (nextOccurrence: CalendarDate): Change => ({
  nextOccurrence,
  nextOccurrenceAsOf: churchToday(),
  firstDateBecause: null,
  releaseHoldAt: null,
})

export const paused: Change = { onHold: true, releaseHoldAt: null }

export const resumed = ({ firstDateBecause }: DonationEdit): Change => ({
  onHold: false,
  releaseHoldAt: null,
  firstDateBecause: firstDateBecause ?? 'resumed',
})

/** `dates` are the coming ones of the edit's schedule, as far as they are known. */
export const nextOccurrenceOf = (edit: DonationEdit, dates: CalendarDate[] | null | undefined): CalendarDate | null =>
  (edit.firstDateBecause && dates?.[0]) || edit.nextOccurrence

/** The editor may lie open over night. Sent once more, the date of a gift that was made meanwhile would bring a second. */
function mayBeOver({ firstDateBecause, nextOccurrence, nextOccurrenceAsOf }: DonationEdit): boolean {
  const today = churchToday()
  return !firstDateBecause && !!nextOccurrence && nextOccurrence <= today && nextOccurrenceAsOf < today
}

export function editingDetails(
  edit: DonationEdit,
  dates: CalendarDate[] | null,
  { schedules }: RecurringDonationSchedules,
): EditingDetails {
  const frequency = schedules.schedule_types_to_frequencies[scheduleKind(edit.schedule) ?? '']
  return {
    editing: true,
    details: edit.details,
    selectedDonationFrequency: frequency,
    selectedFrequencyDate: getFrequencyDate(frequency, edit.schedule),
    nextOccurrence: mayBeOver(edit) ? null : nextOccurrenceOf(edit, dates),
    onHold: edit.onHold,
    releaseHoldAt: edit.releaseHoldAt,
    selectedPaymentMethodId: edit.paymentMethodId ?? '',
  }
}
