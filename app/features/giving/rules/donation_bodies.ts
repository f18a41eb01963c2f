// What is sent for a gift. Unlike the service's records, these carry dollars.
import { type CalendarDate, dayBefore } from '@/date-formatting/calendar_dates'
import { deviceInfo } from '@/platform/device/device_info'
import { DONATION_FREQUENCIES } from '../service/giving_constants'
import type { DonationSchedule, Fund } from '../service/giving_records'
import { amountToSend } from './amounts'
import {
  type FrequencyDateOption,
  type ScheduleDay,
  scheduleKind,
  scheduleOfApiFrequency,
  scheduleOfFrequency,
} from './schedules'

/** A new gift, as the form has it. */
export interface DonationDetails {
  editing?: false
  /** One of `DONATION_FREQUENCIES`. */
  selectedDonationFrequency: string
  selectedFrequencyDate: FrequencyDateOption | null
  selectedStartDate: CalendarDate | null
  selectedPaymentMethodId: string
  selectedFund: Fund
  /** With the fee, if that is covered. */
  totalDonation: number
  /** As the person has typed it. */
  inputAmount: string
  coverTheFee: boolean
  orgName: string
  organizationCountryCode: string
  organizationCurrencyCode: string
  inAppPaymentApproved: boolean
}

/** One designation of a recurring gift, with its amount as it stands in the field. */
export interface EditedDesignation {
  id: string
  amount: string
  fundId: string | undefined
}

/** A recurring gift, as the editor has it. */
export interface EditingDetails {
  editing: true
  details: EditedDesignation[]
  /** One of `DONATION_API_FREQUENCIES`. */
  selectedDonationFrequency: string | undefined
  selectedFrequencyDate: ScheduleDay | undefined
  nextOccurrence: CalendarDate | null
  onHold: boolean
  /** Null ends a pause: what isn't sent stays as it is. */
  releaseHoldAt: CalendarDate | null | undefined
  selectedPaymentMethodId: string
}

export const isOneTime = (frequency: string) => frequency === DONATION_FREQUENCIES.once

const designation = (type: string, amount: number | string, fundId: string | undefined) => ({
  type,
  attributes: { amount },
  relationships: { fund: { data: { type: 'Fund', id: fundId } } },
})

function scheduleOf({
  selectedDonationFrequency,
  selectedFrequencyDate,
  selectedStartDate,
}: DonationDetails): DonationSchedule {
  const schedule = scheduleOfFrequency(selectedDonationFrequency, selectedFrequencyDate)
  // The weekday alone doesn't tell which of two weeks is meant.
  if (!schedule.biweekly || !selectedStartDate) return schedule
  return { biweekly: { ...schedule.biweekly, start_after: dayBefore(selectedStartDate) } }
}

const newDonationRequest = (details: DonationDetails, designationType: string, timing: object = {}) => ({
  data: { attributes: { fee_covered: details.coverTheFee, ...timing } },
  kwa_debug_input_amount: details.inputAmount || undefined,
  included: [designation(designationType, details.totalDonation, details.selectedFund.id)],
})

const oneTimeDonationRequest = (details: DonationDetails) => newDonationRequest(details, 'Designation')

const recurringDonationRequest = (details: DonationDetails) =>
  newDonationRequest(details, 'RecurringDonationDesignation', {
    next_occurrence: details.selectedStartDate ?? undefined,
    schedule: scheduleOf(details),
  })

/** None for a kind that this app doesn't know: an empty one would take the gift's own away. */
function editedSchedule(edit: EditingDetails): DonationSchedule | undefined {
  const schedule = scheduleOfApiFrequency(edit.selectedDonationFrequency, edit.selectedFrequencyDate)
  return scheduleKind(schedule) ? schedule : undefined
}

const updatingRecurringDonationRequest = (edit: EditingDetails) => ({
  data: {
    attributes: {
      next_occurrence: edit.nextOccurrence ?? undefined,
      schedule: editedSchedule(edit),
      on_hold_indefinitely: edit.onHold,
      release_hold_at: edit.releaseHoldAt,
    },
  },
  included: edit.details.map(({ id, amount, fundId }) => ({
    id,
    ...designation('RecurringDonationDesignation', amountToSend(amount), fundId),
  })),
})

function requestFor(details: DonationDetails | EditingDetails) {
  if (details.editing) return updatingRecurringDonationRequest(details)
  return isOneTime(details.selectedDonationFrequency)
    ? oneTimeDonationRequest(details)
    : recurringDonationRequest(details)
}

export function donationBodyWithPaymentMethod(details: DonationDetails | EditingDetails) {
  const request = requestFor(details)
  const relationships = { payment_method: { data: { type: 'PaymentMethod', id: details.selectedPaymentMethodId } } }
  return { ...request, data: { ...request.data, relationships } }
}

export function donationBodyWithToken(details: DonationDetails, token: { id: string }) {
  const request = requestFor(details)
  return { ...request, data: { attributes: { ...request.data.attributes, stripe_token: token.id } } }
}

/** Below the church's "/giving": the page on which this gift is finished. */
export function pathForWebviewDonation(details: DonationDetails): string {
  const query = [
    ['payment_method_id', details.selectedPaymentMethodId],
    ['designations[][fund_id]', details.selectedFund.id],
    ['designations[][amount]', String(details.totalDonation)],
    ['app_version', `${deviceInfo.appVersion}b${deviceInfo.buildNumber}`],
  ]
  if (details.coverTheFee) query.push(['fee_covered', 'true'])
  if (!isOneTime(details.selectedDonationFrequency)) {
    query.push(['schedule', JSON.stringify(scheduleOf(details))])
    query.push(['next_occurrence', JSON.stringify({ next_occurrence: details.selectedStartDate })])
  }
  return `/complete_donation?${query.map(([name, value = '']) => `${name}=${encodeURIComponent(value)}`).join('&')}`
}
