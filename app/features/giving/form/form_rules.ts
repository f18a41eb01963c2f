import { formattedCurrencyText } from '@/ui-foundation/money_text'
import { isOneTime } from '../rules/donation_bodies'
import type { Fund } from '../service/giving_records'

/**
 * The funds to choose from, and the one that the form begins with: none when a link names one that is gone, as a gift to
 * another was not meant.
 */
export function fundChoice(funds: Fund[], linkedFunds: Fund[] | undefined, fundId: string | undefined) {
  const availableFunds = linkedFunds?.[0]?.attributes.visibility === 'hidden' ? [...linkedFunds, ...funds] : funds
  const isLinked = ({ id, attributes }: Fund) =>
    !!fundId && attributes.public_url && [id, attributes.slug].includes(fundId)
  return { availableFunds, firstFund: fundId ? availableFunds.find(isLinked) : availableFunds[0] }
}

export function giveLabel(totalCents: number, frequency: string, isInApp: boolean): string {
  if (!isInApp) return 'Next'
  const total = formattedCurrencyText(totalCents)
  return isOneTime(frequency) ? `Give ${total} now` : `Start giving ${total}`
}

/** A gift that the service has taken. */
export interface GivenDonation {
  totalDonationText: string
  selectedFundName: string
  selectedDonationFrequency: string
  isBankAccount: boolean
  /** Its payment may still fail. */
  donationProcessing: boolean
  /** Called by their "Done": until then the same gift isn't given again unasked. */
  thanksWereRead: () => void
}

/** `getsReceipt` is false for who has chosen never to get one. */
export function thankYouTexts(
  gift: Omit<GivenDonation, 'thanksWereRead'>,
  getsReceipt = true,
): { title: string; text: string } {
  const isProcessing = gift.isBankAccount || gift.donationProcessing
  const title = isProcessing ? 'Donation Processing' : 'Thank You!'
  const receipt = getsReceipt ? '\nWe have emailed a receipt for your records.' : ''
  if (!isOneTime(gift.selectedDonationFrequency)) {
    const managing = 'You can manage your recurring donation any\ntime by going to My Giving.'
    return { title, text: `Your recurring donation has been setup!${receipt}\n${managing}` }
  }
  if (!isProcessing)
    return { title, text: `You just gave ${gift.totalDonationText} to ${gift.selectedFundName}.${receipt}` }
  const comingReceipt = getsReceipt ? '\nand will email you a receipt for\nyour records.' : '.'
  return { title, text: `Your donation has been received!\nWe are processing your donation now${comingReceipt}` }
}
