import type { ComponentProps } from 'react'
import { Platform, TextInput } from 'react-native'

/** Android reads out what a field holds, or its example, in place of its name: that follows as a hint. */
function spokenOnAndroid(props: ComponentProps<typeof TextInput>) {
  const { value, defaultValue, placeholder, accessibilityLabel, accessibilityHint } = props
  const takesPlaceOfName = Platform.OS === 'android' && (value || defaultValue || placeholder)
  return takesPlaceOfName && { accessibilityHint: [accessibilityLabel, accessibilityHint].filter(Boolean).join(', ') }
}

export const NativeTextInput = (props: ComponentProps<typeof TextInput>) => (
  <TextInput {...props} {...spokenOnAndroid(props)} />
)
