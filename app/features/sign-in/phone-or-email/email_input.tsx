import { Input, useFontScale, useTheme } from 'brindo'
import type { Ref } from 'react'
import { StyleSheet, type TextInputInstance, View } from 'react-native'
import { useGlobalsFor, useSetGlobalFor } from '@/core-services/session/globals_context'
import { useWindowDimensions } from '@/platform/device/display'

interface EmailInputProps {
  ref?: Ref<TextInputInstance>
  onSubmitEditing: () => void
}

/** The field's letters are large already. Any larger, a narrow phone would show only the end of an address. */
const LARGEST_ADDRESS = 1.1

const letters = { largest: 25, smallest: 16 }
/** Of an average letter, as a share of the letters' size. */
const LETTER_WIDTH = 0.58
/** The screen's margins, and the field's own. */
const MARGINS = 100

/** People check an address as a whole: a long one gets smaller letters, so that more of it is in sight. */
function useLetterSize(text: string): number {
  const { width } = useWindowDimensions()
  const room = (width - MARGINS) / useFontScale(LARGEST_ADDRESS)
  return Math.max(letters.smallest, Math.min(letters.largest, room / (text.length * LETTER_WIDTH)))
}

/** Shows and keeps the address of the sign-in, exactly as it was typed. */
export function EmailInput({ ref, onSubmitEditing }: EmailInputProps) {
  const { borderContrastLow } = useTheme()
  const { emailAddress } = useGlobalsFor('auth')
  const setEmailAddress = useSetGlobalFor('auth', 'emailAddress')
  const fontSize = useLetterSize(emailAddress)
  return (
    <View style={[styles.outline, { borderColor: borderContrastLow }]}>
      <Input
        ref={ref}
        primary
        maxFontSizeMultiplier={LARGEST_ADDRESS}
        autoFocus
        value={emailAddress}
        onChangeText={setEmailAddress}
        onSubmitEditing={onSubmitEditing}
        placeholder="you@example.com"
        accessibilityLabel="Email input textfield"
        keyboardType="email-address"
        textContentType="emailAddress"
        autoComplete="email"
        style={[styles.field, { fontSize }]}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  outline: { alignSelf: 'center', minWidth: 275, maxWidth: '100%', borderWidth: 1, borderRadius: 22 },
  field: { minWidth: 167, paddingHorizontal: 16, borderWidth: 0, textAlign: 'left' },
})
