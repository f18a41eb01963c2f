import { CardField as ProviderCardField } from '@stripe/stripe-react-native'
import type { CardFieldProps } from './payments_types'

/** Takes a card's number, expiry, security code and postal code, for `payments.createCardToken`. */
export const CardField = ({ onCardChange, numberPlaceholder, ...look }: CardFieldProps) => (
  <ProviderCardField
    {...look}
    postalCodeEnabled
    placeholders={{ number: numberPlaceholder }}
    onCardChange={({ complete, last4 }) => onCardChange({ complete, last4 })}
  />
)
