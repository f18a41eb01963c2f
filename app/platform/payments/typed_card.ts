// What the card field of a browser makes of what is typed into it.
import type { PaymentMeans } from 'service-contract'

export interface TypedCard {
  number: string
  expiry: string
  securityCode: string
  postalCode: string
}

export const blankCard: TypedCard = { number: '', expiry: '', securityCode: '', postalCode: '' }

/** As on a phone, the provider reads the field itself: the number passes through no screen. */
export const cardField = { card: blankCard }

const digitsOf = (text: string) => text.replace(/\D/g, '')

export const tidy: Record<keyof TypedCard, (typed: string) => string> = {
  number: (typed) =>
    digitsOf(typed)
      .slice(0, 16)
      .replace(/(\d{4})(?=\d)/g, '$1 '),
  expiry: (typed) =>
    digitsOf(typed)
      .slice(0, 4)
      .replace(/(\d{2})(?=\d)/, '$1/'),
  securityCode: (typed) => digitsOf(typed).slice(0, 4),
  postalCode: (typed) => typed.slice(0, 10),
}

const brands: Array<[beginning: RegExp, name: string]> = [
  [/^4/, 'Visa'],
  [/^(5[1-5]|2[2-7])/, 'MasterCard'],
  [/^3[47]/, 'American Express'],
  [/^6(011|5)/, 'Discover'],
]
const brandOf = (digits: string) => brands.find(([beginning]) => beginning.test(digits))?.[1] ?? 'Unknown'

function hasRightCheckDigit(digits: string) {
  const weighted = [...digits].reverse().map((digit, place) => Number(digit) * (place % 2 ? 2 : 1))
  return weighted.reduce((sum, value) => sum + (value > 9 ? value - 9 : value), 0) % 10 === 0
}

/** Any year will do, so that the test cards never run out. */
export function isComplete({ number, expiry, securityCode, postalCode }: TypedCard): boolean {
  const digits = digitsOf(number)
  return (
    digits.length === (brandOf(digits) === 'American Express' ? 15 : 16) &&
    hasRightCheckDigit(digits) &&
    /^(0[1-9]|1[0-2])\/\d\d$/.test(expiry) &&
    securityCode.length >= 3 &&
    postalCode.trim().length >= 5
  )
}

// The provider's published test numbers.
const debitCards = ['4000056655665556', '5200828282828210']
export const isDeclined = ({ number }: TypedCard) => digitsOf(number) === '4000000000000002'

export function meansOf({ number }: TypedCard): PaymentMeans {
  const digits = digitsOf(number)
  return { kind: debitCards.includes(digits) ? 'debit' : 'credit', brand: brandOf(digits), last4: digits.slice(-4) }
}
