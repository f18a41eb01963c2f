// Amounts travel as the text that was typed. Sums are made in whole cents.
import { groupThousands } from '@/ui-foundation/money_text'
import type { FeeRates, PaymentOption } from '../service/giving_records'

const TOO_MUCH = 100_000

export const MINIMUM_CENTS = 50

export const DELETE_KEY = '<'

const isAmount = (text: string) => /^\d+(\.\d{0,2})?$/.test(text) && Number(text) < TOO_MUCH

/** Empty for whatever the pad would not take. */
export const amountFromLink = (given: unknown): string => (isAmount(String(given)) ? String(given) : '')

export const centsOf = (amount: string) => Math.round(Number(amount) * 100)

export const reachesMinimum = (amount: string) => centsOf(amount) >= MINIMUM_CENTS

/** The amount after a key of the pad; null for a key that is refused. A second point changes nothing. */
export function amountAfterKey(amount: string, key: string): string | null {
  if (key === DELETE_KEY) return amount ? amount.slice(0, -1) : null
  if (key === '.') return amount.includes('.') ? amount : `${amount || '0'}.`
  return isAmount(amount + key) ? amount + key : null
}

/** The placeholders stand for the decimals that may still be typed. */
export function amountDisplay(amount: string) {
  const [whole = '', decimals] = amount.split('.')
  const dollars = groupThousands(String(Number(whole)))
  if (decimals === undefined) return { text: dollars, placeholders: '', isLong: false }
  return { text: `${dollars}.${decimals}`, placeholders: '00'.slice(decimals.length), isLong: whole.length > 3 }
}

const typedAmount = /^-?\$?\s*(\d*(?:[.,]\d{0,2})?)\d*$/

/**
 * What the editor's field holds after a change of its text; null for a change that is ignored. A comma counts as a
 * point, but before exactly three digits it separates thousands: "1,000" is typed by way of "1,00".
 */
export function filteredAmount(text: string, held = ''): string | null {
  // A digit that is put in behind a comma makes no thousands of the cents.
  const isCommaOfCents = held.includes(',') && !text.startsWith(held)
  const withoutThousands = isCommaOfCents ? text : text.replace(/,(?=\d{3}(\D|$))/g, '')
  const amount = typedAmount.exec(withoutThousands.trim())?.[1]
  return amount !== undefined && Number(amountToSend(amount)) < TOO_MUCH ? amount : null
}

/** The field's text as a number's: the dollars of ",06" or ".06" may be about to be typed anew. */
export const amountToSend = (held: string) => held.replace(',', '.').replace(/^\./, '0.')

const cardSubtypes = ['credit', 'prepaid', 'debit']

/** The cents to add so that the whole gift is left after the fee. Undefined where the rates give no answer. */
export function coverTheFeeCharge(cents: number, feeRates: FeeRates, option: PaymentOption) {
  const isCard = cardSubtypes.includes(option.data?.attributes.method_subtype ?? '')
  const { flat_cents, percentage } = feeRates.attributes.fee_rates?.[isCard ? 'card' : 'bank_account'] ?? {}
  if (typeof flat_cents !== 'number') return undefined
  const fee = Math.round((cents + flat_cents) / (1 - Number(percentage ?? Number.NaN)) - cents)
  return Number.isFinite(fee) && fee >= 0 ? fee : undefined
}
