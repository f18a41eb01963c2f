import { PersonStore } from '@/core-services/session/person_store'
import { addStripePaymentMethod } from '@/features/giving'
import { payments } from '@/platform/payments/payments'
import type { BankAccountDetails } from '@/platform/payments/payments_types'

export type TypedAccount = Omit<BankAccountDetails, 'country' | 'currency'>

/** What to tell the person before anything is sent. Whether the numbers exist, the provider knows. */
export function problemWith({ accountHolderName, accountNumber, routingNumber }: TypedAccount): string | undefined {
  if (!accountHolderName) return 'Please enter an Account Holder\nand try again.'
  if (!accountNumber) return 'Please enter an Account Number\nand try again.'
  return routingNumber.length === 9 ? undefined : 'Please enter a 9 digit Routing Number\nand try again.'
}

/** Its errors are our own: the provider's may quote a number, and they go into the log. */
export async function addUnverifiedACHAccountPaymentMethod(account: TypedAccount): Promise<void> {
  const place = { country: PersonStore.organizationCountryCode, currency: PersonStore.organizationCurrencyCode }
  const answer = await payments.createBankToken({ ...account, ...place }).catch(() => undefined)
  if (!answer?.token) throw new Error('getStripeToken error.')
  const { error } = await addStripePaymentMethod({ token: answer.token.id, stripe_type: 'bank_account' })
  if (error) throw new Error('addStripePaymentMethod error')
}
