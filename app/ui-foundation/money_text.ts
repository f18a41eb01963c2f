/**
 * $1,234.56, whatever the currency; with `compact` whole dollars have no decimals. By hand: the first use of the
 * system's formatter takes longer than drawing a page.
 */
export function formattedCurrencyText(cents: number, compact = false): string {
  const [whole = '', decimals] = (cents / 100).toFixed(2).split('.')
  return `$${groupThousands(whole)}${compact && decimals === '00' ? '' : `.${decimals}`}`
}

export const groupThousands = (digits: string) => digits.replace(/\B(?=(\d{3})+$)/g, ',')
