// What the donation form and the editor choose from.
import { useEffect, useState } from 'react'
import { merchantIdentifier } from '@/core-services/app-state/settings'
import { readAgain } from '@/core-services/query-cache/held_answers'
import { useRead, useReadBehind } from '@/core-services/query-cache/reads'
import { useAppState } from '@/platform/device/app_state'
import { operatingSystem } from '@/platform/device/operating_system'
import { payments } from '@/platform/payments/payments'
import { alertingRead, givingRead } from './alerting_read'
import { fetchAllFunds, fetchDeepLinkFunds, fetchDonationSchedules } from './giving_reads'
import type { FeeRates, GivingOrg } from './giving_records'
import { reloadPaymentMethods } from './payment_method_hooks'

export const allFunds = alertingRead({ key: ['availableFunds_v2'], function: fetchAllFunds }, 'funds')

const donationSchedules = alertingRead(
  { key: ['donationSchedules'], function: fetchDonationSchedules },
  'donation schedules',
)

/** For who has sent a choice: the office or another phone may have removed it. Nobody waits for the lists. */
export function reloadChoices(): void {
  readAgain(allFunds.key)
  reloadPaymentMethods()
}

export const useFunds = () => useRead(allFunds).data

/** Undefined without a slug. */
export const useDeepLinkFund = (slug: string | undefined) =>
  useRead(
    slug
      ? alertingRead({ key: [`deepLinkFund-${slug}`], function: () => fetchDeepLinkFunds(slug) }, 'funds')
      : undefined,
  ).data

export const useDonationSchedules = () => useRead(donationSchedules).data

/** Null after a failure. Once they are there, none takes them away: somebody is typing over them. */
export function useSchedulesBehind() {
  const { data: latest } = useReadBehind(donationSchedules, { failed: null })
  const [held, setHeld] = useState(latest)
  if (latest && latest !== held) setHeld(latest)
  return held ?? latest
}

export const useFeeRates = () => useRead<FeeRates>(givingRead('/giving/v2/stripe_fee_rates', 'fee rates')).data

/** Where it is false, the gift is finished in the browser. */
export const useInAppDonationsEnabled = (org: GivingOrg): boolean =>
  operatingSystem !== 'ios' || !org.meta?.disable_ios_in_app_donations

/** Undefined until it is known. Asked again at each return to the app: the person may have set it up meanwhile. */
export function useApplePaySupported(): boolean | undefined {
  const [isSupported, setIsSupported] = useState(operatingSystem === 'ios' ? undefined : false)
  const isAway = useAppState() === 'background'
  useEffect(() => {
    if (operatingSystem === 'ios' && !isAway) {
      payments.isApplePaySupported(merchantIdentifier).then(setIsSupported, () => setIsSupported(false))
    }
  }, [isAway])
  return isSupported
}
