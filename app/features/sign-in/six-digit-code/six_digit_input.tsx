import { Input, useTheme } from 'brindo'
import type { RefObject } from 'react'
import { StyleSheet, type TextInputInstance } from 'react-native'
import { useFocusOnReturn } from '../frame/arrival'

interface SixDigitInputProps {
  field: RefObject<TextInputInstance | null>
  sixDigitCode: string
  /** Gets digits alone, as many as were typed. */
  onChangeText: (digits: string) => void
  onSubmitEditing: () => void
}

export function SixDigitInput({ field, sixDigitCode, onChangeText, onSubmitEditing }: SixDigitInputProps) {
  const { brand } = useTheme()
  useFocusOnReturn(field)
  return (
    <Input
      ref={field}
      primary
      value={sixDigitCode}
      onChangeText={(text) => onChangeText(text.replace(/\D/g, ''))}
      onSubmitEditing={onSubmitEditing}
      placeholder="000000"
      accessibilityLabel="Six-digit code input textfield"
      keyboardType="numeric"
      textContentType="oneTimeCode"
      autoComplete="one-time-code"
      returnKeyType="go"
      selectionColor={brand}
      caretHidden={false}
      style={styles.field}
    />
  )
}

const styles = StyleSheet.create({
  field: { alignSelf: 'center', minWidth: 185, paddingHorizontal: 45, textAlign: 'left', letterSpacing: 1.5 },
})
