import { useEffect, useState } from 'react'
import { StyleSheet, TextInput, View } from 'react-native'
import type { CardFieldProps } from './payments_types'
import { blankCard, cardField, isComplete, type TypedCard, tidy } from './typed_card'

/** Takes a card's number, expiry, security code and postal code, for `payments.createCardToken`. */
export function CardField({ onCardChange, numberPlaceholder, cardStyle, style }: CardFieldProps) {
  const [card, setCard] = useState(blankCard)
  useEffect(() => {
    cardField.card = card
    return () => {
      cardField.card = blankCard
    }
  }, [card])

  const input = (part: keyof TypedCard, label: string, placeholder: string, share: number) => (
    <TextInput
      aria-label={label}
      value={card[part]}
      onChangeText={(typed) => {
        const changed = { ...card, [part]: tidy[part](typed) }
        setCard(changed)
        onCardChange({
          isBegun: Object.values(changed).some(Boolean),
          complete: isComplete(changed),
          last4: changed.number.slice(-4),
          postalCode: changed.postalCode,
        })
      }}
      placeholder={placeholder}
      placeholderTextColor={cardStyle.placeholderColor}
      inputMode={part === 'postalCode' ? 'text' : 'numeric'}
      autoComplete="off"
      style={[styles.input, { flex: share, color: cardStyle.textColor }]}
    />
  )
  return (
    <View style={[styles.field, { backgroundColor: cardStyle.backgroundColor }, style]}>
      {input('number', 'Card number', numberPlaceholder, 16)}
      {input('expiry', 'Expiration date', 'MM/YY', 5.5)}
      {input('securityCode', 'Security code', 'CVC', 4)}
      {input('postalCode', 'Postal code', 'ZIP', 5)}
    </View>
  )
}

const styles = StyleSheet.create({
  field: { flexDirection: 'row', gap: 4, paddingHorizontal: 8 },
  input: { minWidth: 0, fontSize: 14 },
})
