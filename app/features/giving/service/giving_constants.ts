/** The kinds of entry in a list of payment options. */
export const PAYMENT_METHOD_TYPES = {
  applePay: 'applePay',
  setupApplePay: 'setupApplePay',
  addBankAccount: 'addBankAccount',
  addDebitCredit: 'addDebitCredit',
  PaymentMethod: 'PaymentMethod',
  addBankDebitCredit: 'addBankDebitCredit',
} as const

/** As people read them. All but the first are spelled as in the service's tables, with which they are compared. */
export const DONATION_FREQUENCIES = {
  once: 'One Time (now)',
  weekly: 'Weekly',
  everyOtherWeek: 'Every other week',
  monthly: 'Monthly',
  twiceMonthly: 'Twice-Monthly',
} as const

export const DONATION_API_FREQUENCIES = {
  weekly: 'weekly',
  biweekly: 'biweekly',
  day_in_month: 'monthly',
  union: 'twice-monthly',
} as const

export const VERIFICATION_METHODS = {
  microdeposit: 'stripe_microdeposit',
  microdepositAmounts: 'stripe_connections_microdeposit_amounts',
  descriptorCode: 'stripe_connections_microdeposit_descriptor_code',
} as const
