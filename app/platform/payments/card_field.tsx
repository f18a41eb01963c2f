import { CardField as ProviderCardField } from '@stripe/stripe-react-native'
import type { CardFieldProps } from './payments_types'

/** The phone's own. Without this, Android takes a card without its postal code. */
const countryOfPhone = { countryCode: null } as object

/** Takes a card's number, expiry, security code and postal code, for `payments.createCardToken`. */
export const CardField = ({ onCardChange, numberPlaceholder, ...look }: CardFieldProps) => (
  <ProviderCardField
    {...look}
    postalCodeEnabled
    {...countryOfPhone}
    placeholders={{ number: numberPlaceholder }}
    // The first report of Android comes before anybody has typed.
    onCardChange={({ complete, last4, postalCode = '', brand, expiryMonth }) =>
      onCardChange({
        isBegun: (!!brand && brand !== 'Unknown') || !!expiryMonth || !!postalCode,
        complete,
        last4,
        postalCode,
      })
    }
  />
)
