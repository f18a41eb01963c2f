// A gift whose answer was lost may have arrived: whoever then presses "Give" again is told what is known, and asked.
import { type Document, type Resource, relatedId } from '@/core-services/requests/json_api'
import { PersonStore } from '@/core-services/session/person_store'
import { formattedCurrencyText } from '@/ui-foundation/money_text'
import { donationsState, type UnconfirmedGift } from '../donations_state'
import { isOneTime } from '../rules/donation_bodies'
import { compileDonationDetails, includedOfType } from '../rules/history_texts'
import { fetchNewestDonations, fetchRecurringDonations } from '../service/giving_reads'

/** Whether a list of gifts holds it: neither last week's, nor the same one of whom the person gives with. */
export function isListed(
  { details, triedAt }: UnconfirmedGift,
  { data, included = [] }: Document<Resource[]>,
  personId: string | null | undefined,
): boolean {
  const isOnce = isOneTime(details.selectedDonationFrequency)
  const includes = {
    designations: includedOfType(included, isOnce ? 'Designation' : 'RecurringDonationDesignation'),
    funds: includedOfType(included, 'Fund'),
  }
  function isOfThisTry(gift: Resource): boolean {
    const { received_at, failed_at, next_occurrence } = gift.attributes
    if (!isOnce) return next_occurrence === details.selectedStartDate
    // The service may leave the parts of a second out.
    const isNew = !received_at || Date.parse(received_at) > triedAt - 1000
    return isNew && !failed_at && relatedId(gift, 'person') === personId
  }
  return data.some((gift) => {
    const { amountText, fundNames } = compileDonationDetails(gift, includes)
    const isSame = amountText === totalText(details) && fundNames === details.selectedFund.attributes.name
    return isSame && isOfThisTry(gift)
  })
}

const totalText = ({ totalDonation }: UnconfirmedGift['details']) => formattedCurrencyText(totalDonation * 100)

/** What to ask before the next gift, if there is a doubt about the last one. */
export async function questionOfLastGift(): Promise<string | undefined> {
  const last = donationsState.unconfirmedGift
  if (!last) return undefined
  const { details } = last
  const isOnce = isOneTime(details.selectedDonationFrequency)
  const hasArrived = await (isOnce ? fetchNewestDonations() : fetchRecurringDonations()).then(
    (list) => isListed(last, list, PersonStore.personId),
    () => false,
  )
  const kind = isOnce ? 'donation' : 'recurring donation'
  const gift = `${kind} of ${totalText(details)} to ${details.selectedFund.attributes.name}`
  if (!hasArrived) return `We still couldn't confirm your ${gift}. It may have arrived. Do you want to give once more?`
  donationsState.unconfirmedGift = undefined
  return `Your ${gift} has arrived. Do you want to give once more?`
}
