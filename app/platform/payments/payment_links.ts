import { handleURLCallback } from '@stripe/stripe-react-native'

/** Whether an address belongs to the payments provider, which takes it: a bank or another app comes back by it. */
export const claimPaymentLink = (address: string): Promise<boolean> => handleURLCallback(address)
