import { offerToTests } from '../testing/test_object'

const claimed: string[] = []

/**
 * Whether an address belongs to the payments service, which takes it: a bank or another app comes back by it. None does
 * until the service's SDK comes with the first phone build.
 */
export const claimPaymentLink = async (address: string): Promise<boolean> =>
  claimed.some((beginning) => address.startsWith(beginning))

offerToTests({ claimPaymentLinks: (beginning) => void claimed.push(beginning) })
