import { PAYMENT_METHOD_TYPES } from '../service/giving_constants'
import type { PayingOrg, PaymentMethod, PaymentOption } from '../service/giving_records'

const { applePay, setupApplePay, addBankAccount, addDebitCredit, addBankDebitCredit } = PAYMENT_METHOD_TYPES

type Method = Pick<PaymentMethod, 'attributes'> | null | undefined

export const getPaymentType = (method: Method): string | undefined =>
  method?.attributes.method_supertype || method?.attributes.method_type || undefined

/** The services have two words for it. */
export const isBankAccount = (method: Method): boolean => ['bank_account', 'ach'].includes(getPaymentType(method) ?? '')

export const paymentMethodIsVerified = (method: Method): boolean =>
  !!(method?.attributes.is_verified || method?.attributes.verified)

export const savedOption = (method: PaymentMethod): PaymentOption => ({
  id: method.id,
  type: PAYMENT_METHOD_TYPES.PaymentMethod,
  data: method,
})

const optionOf = (type: PaymentOption['type']): PaymentOption => ({ id: type, type })

/** The list, and after it the ways to add a method. */
export function commonPaymentMethods(org: PayingOrg, list: PaymentOption[]): PaymentOption[] {
  if (org.meta?.stripe_payment_element) return [...list, optionOf(addBankDebitCredit)]
  return [...list, ...(org.attributes.ach_allowed ? [optionOf(addBankAccount)] : []), optionOf(addDebitCredit)]
}

export const myGivingPaymentAvailableMethods = (org: PayingOrg, methods: PaymentMethod[]) =>
  commonPaymentMethods(org, methods.map(savedOption))

export const editingMyGivingRecurringPaymentMethods = (org: PayingOrg, methods: PaymentMethod[]) =>
  myGivingPaymentAvailableMethods(org, methods.filter(paymentMethodIsVerified))

/** The options of the donation form. */
export function compileAvailablePaymentMethods(
  methods: PaymentMethod[],
  org: PayingOrg,
  wallet: { isOffered: boolean; isSupported: boolean },
): PaymentOption[] {
  const allowed = methods.filter(
    ({ attributes }) => org.attributes.credit_cards_allowed || attributes.method_subtype !== 'credit',
  )
  const options = myGivingPaymentAvailableMethods(org, allowed)
  if (!wallet.isOffered) return options
  // For the fee it counts as a card.
  const walletOption = { ...optionOf(applePay), data: { attributes: { method_subtype: 'credit' } } }
  return [wallet.isSupported ? walletOption : optionOf(setupApplePay), ...options]
}

/** Whether one can give with it. */
export const paymentMethodIsAccount = (option: PaymentOption | undefined): boolean =>
  option?.type === PAYMENT_METHOD_TYPES.PaymentMethod || option?.type === applePay

/** Whether it must be verified before one can give with it. */
export const isUnverified = ({ type, data }: PaymentOption): boolean =>
  type === PAYMENT_METHOD_TYPES.PaymentMethod && !paymentMethodIsVerified(data)

/** The option that a form shows, and all that there were when it came up. */
export interface ShownOption {
  id: string
  offered: PaymentOption[]
}

/**
 * Which of these options the form shows now. An account that is gone leaves none: nobody is charged on another that they
 * haven't chosen. Only a way to add a method gives way, to the one that was added.
 */
export function optionToShow(
  options: PaymentOption[],
  usualId: string | null,
  shown?: ShownOption,
): PaymentOption | undefined {
  const find = (list: PaymentOption[], wanted: string | null) => list.find(({ id }) => id === wanted)
  const usableOf = (list: PaymentOption[]) => list.filter((option) => !isUnverified(option))
  const usable = usableOf(options)
  if (!shown) return find(options, usualId) ?? usable[0]
  const same = find(options, shown.id)
  if (paymentMethodIsAccount(find(shown.offered, shown.id))) return same
  const usableBefore = usableOf(shown.offered)
  const added = usable.find((option) => paymentMethodIsAccount(option) && !find(usableBefore, option.id))
  return added ?? same ?? usable[0]
}

export interface PaymentOptionInfo {
  id: string
  name: string
  verified: boolean
  /** The row leads to another screen. */
  chevron?: boolean
  verificationMethod?: string | null | undefined
}

export function paymentMethodInfo(org: PayingOrg, { id, type, data }: PaymentOption): PaymentOptionInfo | undefined {
  const leadingOn = (name: string) => ({ id, name, verified: true, chevron: true })
  switch (type) {
    case applePay:
      return { id, name: 'Apple Pay', verified: true }
    case setupApplePay:
      return leadingOn('Setup Apple Pay')
    case addBankAccount:
      return leadingOn('Add bank account')
    case addDebitCredit:
      return leadingOn(org.attributes.credit_cards_allowed ? 'Add debit/credit card' : 'Add debit card')
    case addBankDebitCredit:
      return leadingOn('Add a new payment method')
    case PAYMENT_METHOD_TYPES.PaymentMethod: {
      const { brand, last4, verification_method: verificationMethod } = data?.attributes ?? {}
      const name = `${brand ?? ''} ∙∙ ${last4 ?? ''}`
      return { id, name, verified: paymentMethodIsVerified(data), chevron: false, verificationMethod }
    }
    default:
      return undefined
  }
}
