import { Input, type InputProps, platformMargin, space, Text, useTheme } from 'brindo'
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import { useWindowDimensions } from '@/platform/device/display'

/** A row of a form, with a line under it that runs to the screen's edge. */
export function FormRow({ children, style }: { children?: ReactNode; style?: StyleProp<ViewStyle> }) {
  const { borderContrastLow } = useTheme()
  return <View style={[styles.row, { borderColor: borderContrastLow }, style]}>{children}</View>
}

export function Label({ children, style }: { children?: ReactNode; style?: StyleProp<TextStyle> }) {
  return (
    <Text secondary style={[useLabelStyle(), style]}>
      {children}
    </Text>
  )
}

const useLabelStyle = () => ({ color: useTheme().text3, fontSize: 15 })

export function SingleLineInput({ style, ...props }: InputProps) {
  return (
    <Input
      autoCapitalize="sentences"
      autoCorrect
      labelStyle={useLabelStyle()}
      style={[styles.input, styles.singleLine, style]}
      {...props}
    />
  )
}

/** Grows with its text, and scrolls when most of the window is full. */
export function MultiLineInput({ style, ...props }: InputProps) {
  const { height } = useWindowDimensions()
  return (
    <Input
      multiline
      scrollEnabled
      autoCapitalize="sentences"
      autoCorrect
      labelStyle={useLabelStyle()}
      style={[styles.input, styles.multiLine, { maxHeight: height * 0.7 }, style]}
      {...props}
    />
  )
}

const styles = StyleSheet.create({
  row: {
    minHeight: 32,
    paddingVertical: space(1.5),
    paddingRight: platformMargin,
    marginRight: -platformMargin,
    borderBottomWidth: 1,
  },
  // Not an equal share of the row's height, as fields of other forms take it.
  input: { flex: 0, height: 'auto', borderWidth: 0, borderRadius: 0, paddingHorizontal: 0 },
  singleLine: { minHeight: 40, textAlignVertical: 'center' },
  multiLine: { minHeight: 160, paddingTop: space(2), textAlignVertical: 'top' },
})
