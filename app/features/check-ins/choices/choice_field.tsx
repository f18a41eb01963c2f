import { Icon, space, Text, useTheme } from 'brindo'
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle } from 'react-native'

interface ChoiceFieldProps {
  label: string
  value: string | undefined
  onPress: () => void
  style?: StyleProp<ViewStyle>
  /** What stands under the value. */
  children?: ReactNode
  /** What is read after the value: what stands under it, and which of several times it is for. */
  spokenDetails?: (string | null | undefined)[]
}

/** Shows what is chosen, and opens the sheet that changes it. */
export function ChoiceField({ label, value, onPress, style, children, spokenDetails = [] }: ChoiceFieldProps) {
  const { iconContrastLow } = useTheme()
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={label}
      accessibilityValue={{ text: [value, ...spokenDetails].filter(Boolean).join(', ') }}
      onPress={onPress}
      style={[styles.field, style]}
    >
      <Text footnote>{label}</Text>
      <View style={styles.value}>
        <Icon name="general#down-chevron" size={12} style={{ color: iconContrastLow }} />
        <Text style={styles.text}>{value}</Text>
      </View>
      {children}
    </TouchableOpacity>
  )
}

/** Between the fields of one time. */
export const fieldSpacing = { marginTop: space(1.5) }

const styles = StyleSheet.create({
  field: { minHeight: 44, justifyContent: 'center' },
  value: { flexDirection: 'row', alignItems: 'center', gap: space(1), minHeight: 24 },
  text: { flexShrink: 1 },
})
