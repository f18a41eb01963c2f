import type { Document } from '@/core-services/requests/json_api'
import { capitalizeFirstLetter, toTitleCase } from '@/core-services/requests/utilities'
import { type Donation, DonationsManager, type PaymentSource, type RecurringDonation } from '@/features/giving'

export function gatherDonationData({ data: donation, included = [] }: Document<Donation>, personId: string) {
  const includes = DonationsManager.donationIncludesOf(included)
  const [recurringDonation]: RecurringDonation[] = DonationsManager.includedOfType(included, 'RecurringDonation')
  const info = DonationsManager.formatMonetaryDonationHistoryInfo(donation, includes, personId)
  return { donation, recurringDonation, funds: includes.funds, info }
}

export const withSlashes = (dateText: string) => dateText.replaceAll('-', '/')

export function paymentMethodText({ attributes }: Pick<Donation, 'attributes'>): string {
  const { payment_method, payment_brand, payment_last4, payment_expiration } = attributes
  switch (payment_method) {
    case 'card':
      return ` ∙∙ ${payment_last4 || 'Card'} ${payment_expiration ? `Exp. ${payment_expiration}` : ''}`
    case 'ach':
      return `${payment_brand ?? ''} ∙∙ ${payment_last4 ?? ''}`
    case 'cash':
      return 'Cash'
    case 'check':
      return 'Check'
    default:
      return ''
  }
}

/** "Check: First Community Bank", or as much of it as is known. */
export function paymentSourceText(source: Pick<PaymentSource, 'attributes'> | undefined): string {
  const { humanized_payment_source_type: type, name } = source?.attributes ?? {}
  return [capitalizeFirstLetter(type ?? ''), toTitleCase(name ?? '')].filter(Boolean).join(': ')
}

/** A gift of which the service doesn't say is not marked. */
export const isNondeductible = ({ attributes }: Donation) => attributes.tax_deductible === false
