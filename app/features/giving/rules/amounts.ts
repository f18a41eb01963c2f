// Amounts travel as the text that was typed. Sums are made in whole cents.
import { groupThousands } from '@/ui-foundation/money_text'
import type { FeeRates, PaymentOption } from '../service/giving_records'

const TOO_MUCH = 100_000

export const DELETE_KEY = '<'

const isAmount = (text: string) => /^\d+(\.\d{0,2})?$/.test(text) && Number(text) < TOO_MUCH

/** Empty for whatever the pad would not take. */
export const amountFromLink = (given: unknown): string => (isAmount(String(given)) ? String(given) : '')

export const reachesMinimum = (amount: string | undefined) => Number(amount) >= 0.5

export const centsOf = (amount: string) => Math.round(Number(amount) * 100)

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

/** What the editor's field holds after a change of its text; null for a change that is ignored. */
export function filteredAmount(text: string): string | null {
  return Number(text) < TOO_MUCH ? (/\d+\.*\d{0,2}/.exec(text)?.[0] ?? '') : null
}

const cardSubtypes = ['credit', 'prepaid', 'debit']

/** The cents to add so that the whole gift is left after the fee. Undefined where the rates give no answer. */
export function coverTheFeeCharge(cents: number, feeRates: FeeRates | null | undefined, option: PaymentOption) {
  const isCard = cardSubtypes.includes(option.data?.attributes.method_subtype ?? '')
  const { flat_cents, percentage } = feeRates?.attributes?.fee_rates?.[isCard ? 'card' : 'bank_account'] ?? {}
  if (typeof flat_cents !== 'number' || typeof percentage !== 'number') return undefined
  const fee = Math.round((cents + flat_cents) / (1 - percentage) - cents)
  return Number.isFinite(fee) && fee >= 0 ? fee : undefined
}
