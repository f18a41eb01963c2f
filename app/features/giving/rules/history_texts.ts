// The texts of a gift in the history. What is not included is left out.

import { date } from 'datetime-fmt'
import type { Document, Resource } from '@/core-services/requests/json_api'
import { ofType, relatedId, relatedIds, withoutRepeats } from '@/core-services/requests/json_api'
import { formattedCurrencyText } from '@/ui-foundation/money_text'
import type {
  Designation,
  Donation,
  Donor,
  Fund,
  InKindDonation,
  PaymentSource,
  RecurringDonation,
} from '../service/giving_records'

export interface DonationIncludes {
  designations: Designation[]
  funds: Fund[]
  people?: Donor[]
  paymentSources?: PaymentSource[]
}

/** In place of a gift's date. */
export const PENDING = 'Pending'

/** A gift or a recurring one. */
type Gift = Pick<Resource, 'relationships'>

/** Each once: pages repeat what their gifts share. */
export const includedOfType = (included: Resource[], type: string): Resource[] => withoutRepeats(ofType(included, type))

export const donationIncludesOf = (included: Resource[] = []): Required<DonationIncludes> => ({
  designations: includedOfType(included, 'Designation'),
  funds: includedOfType(included, 'Fund'),
  people: includedOfType(included, 'Person'),
  paymentSources: includedOfType(included, 'PaymentSource'),
})

const related = <Record extends { id: string }>(owner: Gift, name: string, records: Record[] = []) => {
  const wanted = relatedId(owner, name)
  return records.find(({ id }) => id === wanted)
}

const designationsOf = (donation: Gift, { designations }: DonationIncludes) =>
  relatedIds(donation, 'designations').flatMap((wanted) => designations.find(({ id }) => id === wanted) ?? [])

export const fundDesignations = (donation: Gift, includes: DonationIncludes) =>
  designationsOf(donation, includes).flatMap((designation) => {
    const fund = related(designation, 'fund', includes.funds)
    const amount = formattedCurrencyText(designation.attributes.amount_cents ?? 0)
    return fund ? [{ name: fund.attributes.name ?? '', amount }] : []
  })

export const recurringIncludesOf = (included: Resource[] = []): DonationIncludes => ({
  designations: includedOfType(included, 'RecurringDonationDesignation'),
  funds: includedOfType(included, 'Fund'),
})

const withSchedule = (amount: string, { attributes }: RecurringDonation) =>
  `${amount} ${attributes.humanized_schedule ?? ''}`.trim()

/** Of the recurring gifts to a fund that go on: "$50.00 Weekly on Sunday" */
export function runningGifts({ data, included }: Document<RecurringDonation[]>, fund: Fund): string[] {
  const includes = recurringIncludesOf(included)
  return data
    .filter(({ attributes }) => !attributes.on_hold_indefinitely)
    .flatMap((gift) =>
      fundDesignations(gift, includes)
        .filter(({ name }) => name === fund.attributes.name)
        .map(({ amount }) => withSchedule(amount, gift)),
    )
}

export function compileDonationDetails(donation: Gift, includes: DonationIncludes) {
  const cents = designationsOf(donation, includes).reduce(
    (sum, { attributes }) => sum + (attributes.amount_cents ?? 0),
    0,
  )
  const amounts = fundDesignations(donation, includes)
  return {
    amountText: formattedCurrencyText(cents),
    fundNames: amounts.map(({ name }) => name).join(', '),
    amounts,
    paymentSource: related(donation, 'payment_source', includes.paymentSources),
  }
}

/** "$50.00 Weekly on Sunday: General" */
export function giftText({ data, included }: Document<RecurringDonation>): string {
  const { amountText, fundNames } = compileDonationDetails(data, recurringIncludesOf(included))
  return `${withSchedule(amountText, data)}: ${fundNames}`
}

export function personNameForDonation(donation: Gift, { people }: Pick<DonationIncludes, 'people'>): string {
  const { first_name, last_name } = related(donation, 'person', people)?.attributes ?? {}
  return [first_name, last_name].filter(Boolean).join(' ')
}

/** Whether it is of the person with whom one gives. Names don't tell: they are written in more than one way. */
export function isGivenByOther(donation: Gift, personId: string | null | undefined): boolean {
  const giver = relatedId(donation, 'person')
  return !!personId && !!giver && giver !== personId
}

/** Only a person's own recurring gifts, not those of whom they give with. */
export const isEditableDonation = (donation: Gift, personId: string | null | undefined): boolean =>
  !!personId && !!relatedId(donation, 'recurring_donation') && relatedId(donation, 'person') === personId

/** A gift whose payment has failed was never received, but is pending no more. */
export function donationHistoryDateText({ attributes: { received_at, failed_at } }: Donation): string {
  const instant = received_at || failed_at
  return instant ? date(instant, { year: true }) : PENDING
}

export function formatMonetaryDonationHistoryInfo(
  donation: Donation,
  includes: DonationIncludes,
  personId: string | null | undefined,
) {
  const { amounts, ...details } = compileDonationDetails(donation, includes)
  return {
    donation,
    refunded: donation.attributes.refunded,
    failed: donation.attributes.failed_at,
    recurring: donation.relationships?.['recurring_donation']?.data,
    dateText: donationHistoryDateText(donation),
    ...details,
    fundDesignations: amounts,
    person: personNameForDonation(donation, includes),
    givenByOther: isGivenByOther(donation, personId),
    editable: isEditableDonation(donation, personId),
  }
}

export type MonetaryDonationHistoryInfo = ReturnType<typeof formatMonetaryDonationHistoryInfo>

export const inKindDonationHistoryDateText = ({ attributes: { received_on } }: InKindDonation): string =>
  received_on ? date(received_on, { year: true }) : ''

export const inKindDonationFundName = (donation: InKindDonation, funds: Fund[]): string =>
  related(donation, 'fund', funds)?.attributes.name ?? ''

export function inKindDonationAmountText({ attributes: { valuation_cents: cents } }: InKindDonation): string | null {
  return cents ? formattedCurrencyText(cents) : null
}

export const formatInKindDonationHistoryInfo = (donation: InKindDonation, funds: Fund[]) => ({
  description: donation.attributes.description ?? '',
  dateText: inKindDonationHistoryDateText(donation),
  fundName: inKindDonationFundName(donation, funds),
  amount: inKindDonationAmountText(donation),
  currency: donation.attributes.valuation_currency,
})

export type InKindDonationHistoryInfo = ReturnType<typeof formatInKindDonationHistoryInfo>
