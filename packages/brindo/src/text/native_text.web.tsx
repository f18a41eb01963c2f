import { StyleSheet, Text, type TextProps } from 'react-native'
import { useScaledStyle } from './scaled_text'

export function NativeText(props: TextProps) {
  const style = useScaledStyle(props)
  const { flex, flexShrink } = StyleSheet.flatten(style) ?? {}
  return <Text {...props} style={flex || flexShrink ? [styles.shrinking, style] : style} />
}

// A phone breaks a word that is too long for the line; a browser would let it push the text out of its row.
const styles = StyleSheet.create({ shrinking: { minWidth: 0 } })
