import { PersonStore } from '@/core-services/session/person_store'
import { typedMethodAddition } from '@/features/giving'
import { payments } from '@/platform/payments/payments'
import type { BankAccountDetails } from '@/platform/payments/payments_types'

export type TypedAccount = Omit<BankAccountDetails, 'country' | 'currency'>

/** What to tell the person before anything is sent. Whether the numbers exist, the provider knows. */
export function problemWith({ accountHolderName, accountNumber, routingNumber }: TypedAccount): string | undefined {
  if (!accountHolderName) return 'Please enter an Account Holder\nand try again.'
  if (!accountNumber) return 'Please enter an Account Number\nand try again.'
  return routingNumber.length === 9 ? undefined : 'Please enter a 9 digit Routing Number\nand try again.'
}

export const accountAddition = (account: TypedAccount) =>
  typedMethodAddition({
    createToken() {
      const place = { country: PersonStore.organizationCountryCode, currency: PersonStore.organizationCurrencyCode }
      return payments.createBankToken({ ...account, ...place })
    },
    refused: 'There was an error adding your account. Please check the details and try again.',
    failed: 'We couldn’t add your account. Please try again.',
  })
