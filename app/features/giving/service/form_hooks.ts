// What the donation form and the editor choose from. None of it holds a screen up: the reads run side by side.
import { useEffect, useMemo, useState } from 'react'
import { useCache } from '@/core-services/query-cache/cache_hooks'
import { useAppState } from '@/platform/device/app_state'
import { operatingSystem } from '@/platform/device/operating_system'
import { payments } from '@/platform/payments/payments'
import { buildRecurringDonationSchedules } from '../rules/schedules'
import { alertingRead } from './alerting_read'
import { fetchAllFunds, fetchDeepLinkFunds, fetchDonationSchedules, fetchFeeRates } from './giving_reads'
import type { Fund, GivingOrg } from './giving_records'

export const useFunds = () =>
  useCache({ key: ['availableFunds_v2'], ...alertingRead(fetchAllFunds, 'funds', [] as Fund[]) })

/** Null without a slug. */
export function useDeepLinkFund(slug: string | undefined) {
  const key = [slug ? `deepLinkFund-${slug}` : 'deepLinkFund']
  return useCache({ key, ...alertingRead(() => fetchDeepLinkFunds(slug), 'funds', [] as Fund[]) })
}

/** Undefined while they load, null after a failure. */
export function useDonationSchedules() {
  const { data } = useCache({
    key: ['donationSchedules'],
    ...alertingRead(fetchDonationSchedules, 'donation schedules', null),
  })
  return useMemo(() => data && buildRecurringDonationSchedules(data), [data])
}

export const useFeeRates = () => useCache({ key: ['feeRates'], ...alertingRead(fetchFeeRates, 'fee rates', null) }).data

/** Where it is false, the gift is finished in the browser. */
export const useInAppDonationsEnabled = (org: GivingOrg | null | undefined): boolean =>
  operatingSystem !== 'ios' || !org?.meta?.disable_ios_in_app_donations

/** Undefined until it is known. Asked again at each return to the app: the person may have set it up meanwhile. */
export function useApplePaySupported(): boolean | undefined {
  const [isSupported, setIsSupported] = useState(operatingSystem === 'ios' ? undefined : false)
  const isAway = useAppState() === 'background'
  useEffect(() => {
    if (operatingSystem === 'ios' && !isAway) {
      payments.isApplePaySupported().then(setIsSupported, () => setIsSupported(false))
    }
  }, [isAway])
  return isSupported
}
