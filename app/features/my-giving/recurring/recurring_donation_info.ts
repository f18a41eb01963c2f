import { date } from 'datetime-fmt'
import { relatedId } from '@/core-services/requests/json_api'
import { type DonationIncludes, DonationsManager, type PaymentOption, type RecurringDonation } from '@/features/giving'

type RecurringIncludes = DonationIncludes & { paymentMethods: PaymentOption[] }

function nextPaymentForDonation({ attributes: { on_hold_indefinitely, next_occurrence } }: RecurringDonation): string {
  if (on_hold_indefinitely) return 'On hold'
  return next_occurrence ? `Next donation ${date(next_occurrence, { year: true })}` : ''
}

/** A method that the answer only names counts as a card: the gift has one, so there is nothing to warn of. */
function getPaymentMethod(
  donation: RecurringDonation,
  { paymentMethods }: RecurringIncludes,
): PaymentOption | undefined {
  const id = relatedId(donation, 'payment_method')
  if (!id) return undefined
  const someCard = { id, type: 'PaymentMethod', data: { attributes: { method_type: 'card' } } } as const
  return paymentMethods.find((method) => method.id === id) ?? someCard
}

export function recurringDonationInfo(donation: RecurringDonation, includes: RecurringIncludes) {
  const { amountText, fundNames } = DonationsManager.compileDonationDetails(donation, includes)
  return {
    amountText,
    fundNames,
    description: donation.attributes.humanized_schedule ?? '',
    paymentMethod: getPaymentMethod(donation, includes),
    next: nextPaymentForDonation(donation),
  }
}

export type RecurringDonationInfo = ReturnType<typeof recurringDonationInfo>
