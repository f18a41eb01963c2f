import { NativeTextInput } from 'brindo/primitives'
import type { ComponentProps } from 'react'
import { StyleSheet } from 'react-native'
import { useIsDimmed } from './dimmed'
import { useDevToolsTheme } from './theme'

export function DevToolsTextInput({ style, ...props }: ComponentProps<typeof NativeTextInput>) {
  const { borderContrastHigh, text1, text4 } = useDevToolsTheme()
  const isDimmed = useIsDimmed()
  return (
    <NativeTextInput
      aria-label={props.placeholder}
      placeholderTextColor={text4}
      {...props}
      {...(isDimmed && { editable: false })}
      style={[styles.input, { borderColor: borderContrastHigh, color: text1 }, style]}
    />
  )
}

const styles = StyleSheet.create({
  input: { flexGrow: 1, flexShrink: 1, borderWidth: 1, borderRadius: 4, padding: 8, fontSize: 16 },
})
