// A recurring gift while it is changed: as the service has it, and over that only what the person has changed.
import type { Document } from '@/core-services/requests/json_api'
import { relatedId, relatedIds } from '@/core-services/requests/json_api'
import type { CalendarDate } from '@/date-formatting/calendar_dates'
import type { EditedDesignation, EditingDetails } from '../rules/donation_bodies'
import { includedOfType } from '../rules/history_texts'
import { getFrequencyDate, isSameSchedule, scheduleKind } from '../rules/schedules'
import type { DonationSchedule, RecurringDonation, RecurringDonationSchedules } from '../service/giving_records'

interface EditedGift {
  details: EditedDesignation[]
  paymentMethodId: string | undefined
  schedule: DonationSchedule
  nextOccurrence: CalendarDate | null
  onHold: boolean
  releaseHoldAt: CalendarDate | null
}

export interface GiftChanges {
  /** By the ids of the designations. */
  details: Record<string, Partial<EditedDesignation>>
  paymentMethodId?: string
  schedule?: DonationSchedule
  /** One of the schedule's coming dates. */
  nextOccurrence?: CalendarDate | undefined
  onHold?: boolean | undefined
}

export const unchanged: GiftChanges = { details: {} }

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

export function storedGift(document: Document<RecurringDonation>): EditedGift {
  const { schedule, next_occurrence, on_hold_indefinitely, release_hold_at } = document.data.attributes
  return {
    details: getDonationDetails(document),
    paymentMethodId: relatedId(document.data, 'payment_method'),
    schedule: schedule ?? {},
    nextOccurrence: next_occurrence ?? null,
    onHold: !!on_hold_indefinitely,
    releaseHoldAt: release_hold_at ?? null,
  }
}

const isRescheduled = (stored: EditedGift, { schedule }: GiftChanges) =>
  !!schedule && !isSameSchedule(schedule, stored.schedule)

const isResumed = (stored: EditedGift, { onHold }: GiftChanges) => stored.onHold && onHold === false

/** Whether the next date is one of the schedule's coming ones, which must be known then. */
export const takesComingDate = (stored: EditedGift, changes: GiftChanges): boolean =>
  !!changes.nextOccurrence || isRescheduled(stored, changes) || isResumed(stored, changes)

/**
 * `comingDates` are those of the schedule as it is changed. Null when none is left that money may be taken on: the
 * stored date would be one that has passed, or that the person has given up.
 */
function nextDate(
  stored: EditedGift,
  changes: GiftChanges,
  comingDates: CalendarDate[],
  today: CalendarDate,
): CalendarDate | null {
  const { nextOccurrence: picked } = changes
  const [first = null] = comingDates
  if (picked && comingDates.includes(picked)) return picked
  if (isRescheduled(stored, changes)) return first
  const { nextOccurrence } = stored
  if (!isResumed(stored, changes)) return nextOccurrence
  return first ?? (nextOccurrence && nextOccurrence > today ? nextOccurrence : null)
}

export function withChanges(
  stored: EditedGift,
  changes: GiftChanges,
  comingDates: CalendarDate[],
  today: CalendarDate,
): EditedGift {
  const { details, paymentMethodId = stored.paymentMethodId, schedule = stored.schedule } = changes
  const endsHold = changes.onHold !== undefined || !!changes.nextOccurrence
  return {
    details: stored.details.map((detail) => ({ ...detail, ...details[detail.id] })),
    paymentMethodId,
    schedule,
    nextOccurrence: nextDate(stored, changes, comingDates, today),
    onHold: changes.onHold ?? stored.onHold,
    releaseHoldAt: endsHold ? null : stored.releaseHoldAt,
  }
}

/** Without what no longer shows, as the gift has been changed elsewhere. */
export const shownChanges = (changes: GiftChanges, shown: EditedGift): GiftChanges => ({
  ...changes,
  details: Object.fromEntries(
    shown.details.flatMap(({ id }) => (changes.details[id] ? [[id, changes.details[id]]] : [])),
  ),
  nextOccurrence: shown.nextOccurrence === changes.nextOccurrence ? changes.nextOccurrence : undefined,
})

/** Whether all that was changed is in what has become of it. */
export const holdsAll = (edited: EditedGift, changes: GiftChanges): boolean =>
  Object.keys(changes.details).every((changed) => edited.details.some(({ id }) => id === changed)) &&
  (!changes.nextOccurrence || changes.nextOccurrence === edited.nextOccurrence)

/** What is sent for a gift that has become `edited`. */
export function editingDetails(
  stored: EditedGift,
  edited: EditedGift,
  today: CalendarDate,
  { schedules }: RecurringDonationSchedules,
): EditingDetails {
  const { details, paymentMethodId, schedule, nextOccurrence, onHold, releaseHoldAt } = edited
  // The service may take the gift at this very moment. Its date, sent once more, would bring a second one.
  const isBeingTaken =
    !stored.onHold &&
    !!nextOccurrence &&
    nextOccurrence <= today &&
    nextOccurrence === stored.nextOccurrence &&
    isSameSchedule(schedule, stored.schedule)
  const frequency = schedules.schedule_types_to_frequencies[scheduleKind(schedule) ?? '']
  return {
    editing: true,
    details,
    selectedDonationFrequency: isBeingTaken ? undefined : frequency,
    selectedFrequencyDate: getFrequencyDate(frequency, schedule),
    nextOccurrence: isBeingTaken ? null : nextOccurrence,
    onHold,
    releaseHoldAt: stored.releaseHoldAt ? releaseHoldAt : undefined,
    selectedPaymentMethodId: paymentMethodId ?? '',
  }
}
