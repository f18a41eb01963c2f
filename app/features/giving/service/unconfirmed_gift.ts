// A gift may have arrived although its answer was lost, or the app was closed before it came. Until that is known it is
// remembered, also beyond a logout: whoever presses "Give" again is told what has become of it, and asked.

import { LateAnswerError } from '@/core-services/app-state/late_answers'
import { type Document, type Resource, relatedId } from '@/core-services/requests/json_api'
import { mayHaveArrived } from '@/core-services/requests/passing_failure'
import { PersonStore } from '@/core-services/session/person_store'
import { readStoredJson } from '@/core-services/stored-values/stored_json'
import type { CalendarDate } from '@/date-formatting/calendar_dates'
import { storage } from '@/platform/storage/storage'
import { formattedCurrencyText } from '@/ui-foundation/money_text'
import { type DonationDetails, isOneTime } from '../rules/donation_bodies'
import { compileDonationDetails, includedOfType } from '../rules/history_texts'
import { fetchNewestDonations, fetchRecurringDonations } from './giving_reads'

/** Stored as JSON. */
interface UnconfirmedGift {
  triedAt: number
  isOnce: boolean
  /** As people read it. */
  amount: string
  fundName: string
  startDate: CalendarDate | null
}

/** By then nobody gives the same again by mistake. */
const DAY = 24 * 3600_000

/** Whether a list of gifts holds it: neither an earlier one, nor the same one of whom the person gives with. */
export function isListed(
  { triedAt, isOnce, amount, fundName, startDate }: UnconfirmedGift,
  { data, included = [] }: Document<Resource[]>,
  personId: string | null | undefined,
): boolean {
  const includes = {
    designations: includedOfType(included, isOnce ? 'Designation' : 'RecurringDonationDesignation'),
    funds: includedOfType(included, 'Fund'),
  }
  function isOfThisTry(gift: Resource): boolean {
    const { received_at, failed_at, next_occurrence } = gift.attributes
    if (!isOnce) return next_occurrence === startDate
    // The service may leave the parts of a second out.
    const isNew = !received_at || Date.parse(received_at) > triedAt - 1000
    return isNew && !failed_at && relatedId(gift, 'person') === personId
  }
  return data.some((gift) => {
    const { amountText, fundNames } = compileDonationDetails(gift, includes)
    return amountText === amount && fundNames === fundName && isOfThisTry(gift)
  })
}

/** Each person has their own: another may sign in on this phone. */
const ownKey = () => `@GivingStore:unconfirmedGift:${PersonStore.personId}`

export const forgetUnconfirmedGift = (key = ownKey()): Promise<void> => storage.remove(key).catch(() => {})

/** Sends a gift, which is remembered unless its end is known. */
export async function sendRemembered<Outcome>(
  details: DonationDetails,
  send: () => Promise<Outcome>,
): Promise<Outcome> {
  const gift: UnconfirmedGift = {
    triedAt: Date.now(),
    isOnce: isOneTime(details.selectedDonationFrequency),
    amount: formattedCurrencyText(details.totalDonation * 100),
    fundName: details.selectedFund.attributes.name ?? '',
    startDate: details.selectedStartDate,
  }
  const key = ownKey()
  // A full storage keeps nobody from giving.
  await storage.set(key, JSON.stringify(gift)).catch(() => {})
  try {
    const outcome = await send()
    await forgetUnconfirmedGift(key)
    return outcome
  } catch (error) {
    if (!mayHaveArrived(error) && !(error instanceof LateAnswerError)) await forgetUnconfirmedGift(key)
    throw error
  }
}

/** What to ask before the next gift, if there is a doubt about the last one. */
export async function questionOfLastGift(): Promise<string | undefined> {
  const last = await readStoredJson<UnconfirmedGift>(ownKey()).catch(() => undefined)
  if (!last || Date.now() - last.triedAt > DAY) return undefined
  const hasArrived = await (last.isOnce ? fetchNewestDonations() : fetchRecurringDonations()).then(
    (list) => isListed(last, list, PersonStore.personId),
    () => false,
  )
  const gift = `${last.isOnce ? 'donation' : 'recurring donation'} of ${last.amount} to ${last.fundName}`
  if (!hasArrived) return `We still couldn't confirm your ${gift}. It may have arrived. Do you want to give once more?`
  await forgetUnconfirmedGift()
  return `Your ${gift} has arrived. Do you want to give once more?`
}
