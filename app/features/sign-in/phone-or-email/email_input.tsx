import { Input, useTheme } from 'brindo'
import type { Ref } from 'react'
import { StyleSheet, type TextInputInstance, View } from 'react-native'
import { useGlobalsFor, useSetGlobalFor } from '@/core-services/app-state/globals_context'

interface EmailInputProps {
  ref?: Ref<TextInputInstance>
  onSubmitEditing: () => void
}

/** The field's letters are large already. Any larger, a narrow phone would show only the end of an address. */
const LARGEST_ADDRESS = 1.1

/** Shows and keeps the address of the sign-in, exactly as it was typed. */
export function EmailInput({ ref, onSubmitEditing }: EmailInputProps) {
  const { borderContrastLow } = useTheme()
  const { emailAddress } = useGlobalsFor('auth')
  const setEmailAddress = useSetGlobalFor('auth', 'emailAddress')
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
        style={styles.field}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  outline: { alignSelf: 'center', minWidth: 275, maxWidth: '100%', borderWidth: 1, borderRadius: 22 },
  field: { minWidth: 167, paddingHorizontal: 16, borderWidth: 0, textAlign: 'left' },
})
