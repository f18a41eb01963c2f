import { offerToTests } from '../testing/test_object'

const claimed: string[] = []

/** Whether an address belongs to the payments provider. In a browser only those do that a test has named. */
export const claimPaymentLink = async (address: string): Promise<boolean> =>
  claimed.some((beginning) => address.startsWith(beginning))

offerToTests({ claimPaymentLinks: (beginning) => void claimed.push(beginning) })
