import { useDonor, useGivingOrg } from '@/features/giving'

/** What decides how gifts are shown. */
export function useHistorySettings() {
  const recordsNondeductible = !!useGivingOrg()?.meta?.nondeductible_giving
  const { donor } = useDonor()
  return {
    recordsNondeductible,
    marksNondeductible: recordsNondeductible && !!donor.attributes.any_nondeductible_donations,
  }
}
