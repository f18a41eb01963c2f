import { pathSegment } from '@/core-services/requests/path_segment'
import { formattedCurrencyText } from '@/ui-foundation/money_text'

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

/** The buttons of a block for giving: one, or one for each amount that the church suggests. */
export function givingChoices({ fund_id, text = '', ...suggested }: GivingAttributes): GivingChoice[] {
  const address = fund_id ? `/giving/to/${pathSegment(fund_id)}` : '/giving'
  const single = { label: text, address, isAmount: false }
  if (!suggested.suggested_amounts_enabled) return [single]

  const choices = (suggested.suggested_amounts ?? []).map(({ amount }) =>
    amount
      ? {
          label: formattedCurrencyText(amount * 100, true),
          address: `${address}?default_amount=${amount}`,
          isAmount: true,
        }
      : { ...single, isAmount: true },
  )
  return suggested.suggested_amounts_other_enabled ? [...choices, { label: 'Other', address, isAmount: true }] : choices
}
