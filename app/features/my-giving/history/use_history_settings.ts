import { useDonor, useGivingOrg } from '@/features/giving'

/** What decides how gifts are shown. A church without Giving has no organization to wait for. */
export function useHistorySettings() {
  const { data: org, enabled } = useGivingOrg()
  const donor = useDonor()
  return {
    isLoaded: (!!org || !enabled) && !!donor,
    hasFailed: org === null || donor === null,
    recordsNondeductible: !!org?.meta?.nondeductible_giving,
    hasGivenNondeductible: !!donor?.donor.attributes.any_nondeductible_donations,
  }
}
