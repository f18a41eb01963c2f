import type { PaymentMethod } from '@/features/giving'

export const methodTitle = ({ attributes: { brand, last4 } }: PaymentMethod) => `${brand ?? ''} ...${last4 ?? ''}`

const kinds = new Map([
  ['credit', 'Credit Card'],
  ['checking', 'Checking Account'],
  ['savings', 'Savings Account'],
  ['debit', 'Debit Account'],
])

export const kindLine = ({ attributes: { method_subtype } }: PaymentMethod) =>
  method_subtype ? (kinds.get(method_subtype) ?? `${method_subtype} account`) : undefined
