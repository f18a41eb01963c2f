// What a person has given, and goes on giving.
import { useMemo } from 'react'
import { useCache } from '@/core-services/query-cache/cache_hooks'
import { cache } from '@/core-services/query-cache/query_client'
import { usePages } from '@/core-services/query-cache/reads'
import type { Resource } from '@/core-services/requests/json_api'
import type { RequestOptions } from '@/core-services/requests/send'
import { donationIncludesOf, includedOfType } from '../rules/history_texts'
import { savedOption } from '../rules/payment_options'
import { alertingRead } from './alerting_read'
import {
  donationHistoryPath,
  donationIncludes,
  fetchDonation,
  fetchDonors,
  fetchInKindDonation,
  fetchOneInKindDonation,
  fetchOnePledge,
  inKindDonationsPath,
  pledgesPath,
  recurringDonationsPath,
} from './giving_reads'
import type {
  Designation,
  Donation,
  Fund,
  GivingOrg,
  InKindDonation,
  Pledge,
  RecurringDonation,
} from './giving_records'
import { givingVersion } from './giving_request'
import { withoutAlert } from './organization_hooks'

const donorKey = ['donor']

/** Silent for whoever can do without. */
export const useDonor = ({ isSilent = false } = {}) =>
  useCache({
    key: donorKey,
    ...alertingRead(fetchDonors, 'your donor information', null),
    ...(isSilent && withoutAlert),
  }).data

export const reloadDonor = () => cache.invalidateQueries({ queryKey: donorKey })

/** At most one pledge. Undefined while it loads, null after a failure. */
export function useHasPledges(): Resource[] | null | undefined {
  const { data: document } = useCache({ key: ['hasPledges'], ...alertingRead(fetchOnePledge, 'your pledge', null) })
  return document ? document.data : document
}

/** At most one gift in kind. */
export function useHasInKindDonations(org: GivingOrg | null | undefined): InKindDonation[] {
  const { data: document } = useCache({
    key: ['hasInKindDonations'],
    ...alertingRead(fetchOneInKindDonation, 'your in-kind donation', null),
    enabled: !!org?.meta?.in_kind_donations,
  })
  return document?.data ?? []
}

/** With a `failure` the list is unknown, not empty. */
function usePagedGifts<Gift, Related>(path: string, sort: (included: Resource[]) => Related, options?: RequestOptions) {
  const { records, included, ...pages } = usePages<Gift>({ path, options }, { failed: [] })
  const related = useMemo(() => sort(included), [included, sort])
  return { donations: records, ...related, ...pages }
}

const recurringIncludesOf = (included: Resource[]) => ({
  designations: includedOfType(included, 'RecurringDonationDesignation') as Designation[],
  funds: includedOfType(included, 'Fund') as Fund[],
  paymentMethods: includedOfType(included, 'PaymentMethod').map(savedOption),
})

export const useRecurringDonations = () =>
  usePagedGifts<RecurringDonation, ReturnType<typeof recurringIncludesOf>>(
    `${recurringDonationsPath}?per_page=100&include=payment_method,designations,designations.fund`,
    recurringIncludesOf,
  )

export const useMonetaryDonationHistory = (deductibleOnly: boolean) =>
  usePagedGifts<Donation, ReturnType<typeof donationIncludesOf>>(
    `${donationHistoryPath}?per_page=25&filter=${deductibleOnly ? 'tax_deductible' : ''}&include=${donationIncludes}`,
    donationIncludesOf,
  )

const asTheyCome = (included: Resource[]) => ({ included })

export const usePledges = () =>
  usePagedGifts<Pledge, ReturnType<typeof asTheyCome>>(pledgesPath, asTheyCome, givingVersion)

export const useInKindDonationHistory = () =>
  usePagedGifts<InKindDonation, ReturnType<typeof donationIncludesOf>>(
    `${inKindDonationsPath}?include=person,fund`,
    donationIncludesOf,
    givingVersion,
  )

/** One gift of the history. Undefined while it loads, null after a failure. */
export const useDonationRecord = (personId: string, id: string) =>
  useCache({
    key: ['donation', personId, id],
    ...alertingRead(() => fetchDonation(personId, id), 'your donation', null),
  })

export const useInKindDonationRecord = (personId: string, id: string) =>
  useCache({
    key: ['inKindDonation', personId, id],
    ...alertingRead(() => fetchInKindDonation(personId, id), 'your donation', null),
  })
