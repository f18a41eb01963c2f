import { NativeTextInput } from 'brindo/primitives'
import type { ComponentProps } from 'react'
import { StyleSheet } from 'react-native'
import { useChatTheme } from '../theme/theme_context'
import { tokens } from '../theme/tokens'
import { systemFont } from './text'

type MultilineInputProps = ComponentProps<typeof NativeTextInput> & { submitsOnReturn?: boolean }

/** Grows with its text. */
export function MultilineInput({ submitsOnReturn = false, style, ...props }: MultilineInputProps) {
  const { textColorDefaultPrimary: color, textColorDefaultPlaceholder } = useChatTheme().colors
  // A browser knows only the older of the two.
  const onReturn = {
    submitBehavior: submitsOnReturn ? 'blurAndSubmit' : 'newline',
    blurOnSubmit: submitsOnReturn,
  } as const
  return (
    <NativeTextInput
      multiline
      placeholderTextColor={textColorDefaultPlaceholder}
      {...onReturn}
      {...props}
      style={[systemFont, styles.input, { color }, style]}
    />
  )
}

const styles = StyleSheet.create({
  input: { fontSize: tokens.fontSizeMd, padding: 0, textAlignVertical: 'top', outlineStyle: 'solid', outlineWidth: 0 },
})
