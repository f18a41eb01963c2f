import { formattedCurrencyText } from '@/ui-foundation/money_text'
import * as historyTexts from './rules/history_texts'
import * as organizationRules from './rules/organization_rules'
import * as paymentOptions from './rules/payment_options'

/** The rules of giving as other features see them. Inside the feature they are imported one by one. */
export const DonationsManager = {
  ...historyTexts,
  ...organizationRules,
  ...paymentOptions,
  formattedCurrencyText,
}
