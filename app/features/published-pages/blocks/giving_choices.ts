import { pathSegment } from '@/core-services/requests/path_segment'

export interface GivingAttributes {
  fund_id?: string | number | null
  /** Of the single button. */
  text?: string
  suggested_amounts_enabled?: boolean
  suggested_amounts?: { amount?: number | null }[] | null
  suggested_amounts_other_enabled?: boolean
}

interface GivingChoice {
  label: string
  address: string
  isAmount: boolean
}

/** $25, $25.50, $1,000. By hand: the first use of the system's formatter takes longer than drawing the page. */
const amountLabel = (amount: number) =>
  `$${Number(amount)
    .toFixed(2)
    .replace(/\B(?=(\d{3})+\.)/g, ',')
    .replace(/\.00$/, '')}`

/** The buttons of a block for giving: one, or one for each amount that the church suggests. */
export function givingChoices({ fund_id, text = '', ...suggested }: GivingAttributes): GivingChoice[] {
  const address = fund_id ? `/giving/to/${pathSegment(fund_id)}` : '/giving'
  const single = { label: text, address, isAmount: false }
  if (!suggested.suggested_amounts_enabled) return [single]

  const choices = (suggested.suggested_amounts ?? []).map(({ amount }) =>
    amount
      ? { label: amountLabel(amount), address: `${address}?default_amount=${amount}`, isAmount: true }
      : { ...single, isAmount: true },
  )
  return suggested.suggested_amounts_other_enabled ? [...choices, { label: 'Other', address, isAmount: true }] : choices
}
