// What a person has given, and goes on giving.
import { useEffect, useEffectEvent, useMemo } from 'react'
import { changeHeldData, readAgain } from '@/core-services/query-cache/held_answers'
import { type ApiCacheRequest, usePages, useRead, useReadBehind } from '@/core-services/query-cache/reads'
import type { Resource } from '@/core-services/requests/json_api'
import { pathSegment } from '@/core-services/requests/path_segment'
import { donationIncludesOf, includedOfType, recurringIncludesOf } from '../rules/history_texts'
import { savedOption } from '../rules/payment_options'
import { alertingRead, givingRead } from './alerting_read'
import {
  donationHistoryPath,
  donationIncludes,
  fetchDonors,
  inKindDonationsPath,
  personPath,
  pledgesPath,
  recurringDonationsPath,
} from './giving_reads'
import type { Donation, GivingOrg, InKindDonation, Pledge, RecurringDonation } from './giving_records'
import { type GivingPreferences, updateMyGivingPrefrences } from './giving_writes'

const donor = { key: ['donor'], function: fetchDonors }

export const useDonor = () => useRead(alertingRead(donor, 'your donor information')).data

/** For whoever can do without. */
export const useDonorBehind = () => useReadBehind(donor).data

/** What was accepted shows, also where it can't be read again. */
export async function changeMyGivingPreferences(changes: GivingPreferences): Promise<void> {
  await updateMyGivingPrefrences(changes)
  changeHeldData<Awaited<ReturnType<typeof fetchDonors>>>(donor.key, (held) => ({
    ...held,
    donor: { ...held.donor, attributes: { ...held.donor.attributes, ...changes } },
  }))
}

export const reloadDonor = () => readAgain(donor.key)

/** At most one pledge. */
export const useHasPledges = () => useRead<Pledge[]>(givingRead(`${pledgesPath}&per_page=1`, 'your pledge')).data

/** At most one gift in kind. */
export const useHasInKindDonations = (org: GivingOrg | undefined): InKindDonation[] =>
  useReadBehind<InKindDonation[]>(givingRead(`${inKindDonationsPath}?per_page=1`, 'your in-kind donation'), {
    enabled: !!org?.meta?.in_kind_donations,
  }).data ?? []

function usePagedGifts<Gift, Related>(read: ApiCacheRequest, sort: (included: Resource[]) => Related) {
  const { records, included, ...pages } = usePages<Gift>(read)
  // Whoever took a list that breaks off for a whole one would give a second time.
  const tell = useEffectEvent(() => read.onFailure?.(undefined))
  useEffect(() => {
    if (pages.isCutShort) tell()
  }, [pages.isCutShort])
  const related = useMemo(() => sort(included), [included, sort])
  return { donations: records, ...related, ...pages }
}

const includesWithMethods = (included: Resource[]) => ({
  ...recurringIncludesOf(included),
  paymentMethods: includedOfType(included, 'PaymentMethod').map(savedOption),
})

export const useRecurringDonations = () =>
  usePagedGifts<RecurringDonation, ReturnType<typeof includesWithMethods>>(
    alertingRead(
      { path: `${recurringDonationsPath}?per_page=100&include=payment_method,designations,designations.fund` },
      'Giving information',
    ),
    includesWithMethods,
  )

export const useMonetaryDonationHistory = (deductibleOnly: boolean) =>
  usePagedGifts<Donation, ReturnType<typeof donationIncludesOf>>(
    alertingRead(
      {
        path: `${donationHistoryPath}?per_page=25&filter=${deductibleOnly ? 'tax_deductible' : ''}&include=${donationIncludes}`,
      },
      'your donation history',
    ),
    donationIncludesOf,
  )

const asTheyCome = (included: Resource[]) => ({ included })

export const usePledges = () =>
  usePagedGifts<Pledge, ReturnType<typeof asTheyCome>>(givingRead(pledgesPath, 'your pledges'), asTheyCome)

export const useInKindDonationHistory = () =>
  usePagedGifts<InKindDonation, ReturnType<typeof donationIncludesOf>>(
    givingRead(`${inKindDonationsPath}?include=person,fund`, 'your donation history'),
    donationIncludesOf,
  )

/** One gift of the history. */
const useGift = <Gift>(personId: string, path: string) =>
  useRead<Gift>(givingRead(`${personPath(personId)}/${path}`, 'your donation'))

export const useDonationRecord = (personId: string, id: string) =>
  useGift<Donation>(personId, `profile_donations/${pathSegment(id)}?include=recurring_donation,${donationIncludes}`)

export const useInKindDonationRecord = (personId: string, id: string) =>
  useGift<InKindDonation>(personId, `in_kind_donations/${pathSegment(id)}?include=fund,person`)
