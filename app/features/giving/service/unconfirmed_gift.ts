// A gift may have arrived although its answer was lost, or the thanks for it were never read. Until then it is
// remembered, also beyond a logout: whoever presses "Give" again is told what has become of it, and asked.

import { LateAnswerError } from '@/core-services/app-state/late_answers'
import { currentData } from '@/core-services/query-cache/held_answers'
import { readAtEachOpening, useReadBehind } from '@/core-services/query-cache/reads'
import { type Document, type Resource, relatedId } from '@/core-services/requests/json_api'
import { mayHaveArrived } from '@/core-services/requests/passing_failure'
import { PersonStore } from '@/core-services/session/person_store'
import { readStoredJson } from '@/core-services/stored-values/stored_json'
import { whenInFront } from '@/platform/device/in_front'
import { storage } from '@/platform/storage/storage'
import { formattedCurrencyText } from '@/ui-foundation/money_text'
import { type DonationDetails, isOneTime } from '../rules/donation_bodies'
import { compileDonationDetails, includedOfType } from '../rules/history_texts'
import {
  donationHistoryPath,
  fetchGifts,
  fetchNewestDonations,
  fetchRecurringDonations,
  recurringDonationsPath,
} from './giving_reads'

/** As people know it. */
interface GiftTexts {
  isOnce: boolean
  amount: string
  fundName: string
}

/** Stored as JSON. */
interface UnconfirmedGift extends GiftTexts {
  triedAt: number
  /** The ids of the gifts that were there before it. Absent where they couldn't be read in time. */
  earlier?: string[] | undefined
  /** The thanks have come up, or the person has given another one since: they are asked only before the same. */
  isTold?: boolean
}

/** By then nobody gives the same again by mistake. */
const DAY = 24 * 3600_000

const earlierGifts = (isOnce: boolean) => ({
  key: [isOnce ? donationHistoryPath : recurringDonationsPath, 'earlier'],
  function: () => fetchGifts(isOnce),
})

/** For the form: what is new after a lost answer can only be told by what was there before. Nobody waits for it. */
export const useEarlierGifts = (isOnce: boolean) => useReadBehind(earlierGifts(isOnce), readAtEachOpening).data

/**
 * What a list of gifts tells of its end: nothing by an earlier one, by one of whom the person gives with, or by a
 * payment that recurs.
 */
export function endIn(
  { data, included = [] }: Document<Resource[]>,
  { isOnce, amount, fundName, earlier }: GiftTexts & Pick<UnconfirmedGift, 'earlier'>,
  personId: string | null | undefined,
): 'arrived' | 'failed' | undefined {
  const includes = {
    designations: includedOfType(included, isOnce ? 'Designation' : 'RecurringDonationDesignation'),
    funds: includedOfType(included, 'Fund'),
  }
  const isGivenByHand = (gift: Resource) =>
    !relatedId(gift, 'recurring_donation') && relatedId(gift, 'person') === personId
  const found = data.filter((gift) => {
    const { amountText, fundNames } = compileDonationDetails(gift, includes)
    const isMeant = amountText === amount && fundNames === fundName && (!isOnce || isGivenByHand(gift))
    return isMeant && !!earlier && !earlier.includes(gift.id)
  })
  if (found.length === 0) return undefined
  return found.every(({ attributes }) => attributes['failed_at']) ? 'failed' : 'arrived'
}

const textsOf = (details: DonationDetails): GiftTexts => ({
  isOnce: isOneTime(details.selectedDonationFrequency),
  amount: formattedCurrencyText(details.totalDonation * 100),
  fundName: details.selectedFund.attributes.name ?? '',
})

const isSame = (one: GiftTexts, other: GiftTexts) =>
  one.isOnce === other.isOnce && one.amount === other.amount && one.fundName === other.fundName

/** Each person has their own: another may sign in on this phone. */
const ownKey = () => `@GivingStore:unconfirmedGifts:${PersonStore.personId}`

async function readUnconfirmed(key: string): Promise<UnconfirmedGift[]> {
  const gifts = (await readStoredJson<UnconfirmedGift[]>(key).catch(() => undefined)) ?? []
  return gifts.filter(({ triedAt }) => Date.now() - triedAt < DAY)
}

/** A full storage keeps nobody from giving. */
const remember = (key: string, gifts: UnconfirmedGift[]): Promise<void> =>
  (gifts.length > 0 ? storage.set(key, JSON.stringify(gifts)) : storage.remove(key)).catch(() => {})

/** Sends a gift, which is remembered until the thanks for it are read, or it is known to have failed. */
export async function sendRemembered<Outcome>(
  details: DonationDetails,
  send: () => Promise<Outcome>,
): Promise<Outcome> {
  const texts = textsOf(details)
  const earlier = currentData<Document<Resource[]>>(earlierGifts(texts.isOnce).key)?.data.map(({ id }) => id)
  const key = ownKey()
  const others = (await readUnconfirmed(key)).flatMap((gift) => (isSame(gift, texts) ? [] : { ...gift, isTold: true }))
  const gift: UnconfirmedGift = { triedAt: Date.now(), ...texts, earlier }
  await remember(key, [...others, gift])
  try {
    const outcome = await send()
    // Behind the lock nobody sees the thanks, and the phone may end the app there.
    whenInFront(() => remember(key, [...others, { ...gift, isTold: true }]))
    return outcome
  } catch (error) {
    if (!mayHaveArrived(error) && !(error instanceof LateAnswerError)) await remember(key, others)
    throw error
  }
}

/** Whoever has read the thanks and gives the same again means it. */
export async function forgetGift(details: DonationDetails): Promise<void> {
  const texts = textsOf(details)
  const key = ownKey()
  const others = (await readUnconfirmed(key)).filter((gift) => !isSame(gift, texts))
  await remember(key, others)
}

/** What to ask before this gift, if there is a doubt about the same one, or about the last. */
export async function questionBefore(details: DonationDetails): Promise<string | undefined> {
  const next = textsOf(details)
  const unconfirmed = await readUnconfirmed(ownKey())
  const last = unconfirmed.find((gift) => isSame(gift, next)) ?? unconfirmed.findLast(({ isTold }) => !isTold)
  if (!last) return undefined
  const reading = last.earlier && (last.isOnce ? fetchNewestDonations() : fetchRecurringDonations())
  const end = await reading?.then(
    (list) => endIn(list, last, PersonStore.personId),
    () => undefined,
  )
  if (end === 'failed') return undefined
  const gift = `${last.isOnce ? 'donation' : 'recurring donation'} of ${last.amount} to ${last.fundName}`
  const news = end ? `Your ${gift} has arrived.` : `We still couldn't confirm your ${gift}. It may have arrived.`
  return `${news} Do you want to ${next.isOnce ? 'give' : 'start giving'} ${next.amount} to ${next.fundName} now?`
}
