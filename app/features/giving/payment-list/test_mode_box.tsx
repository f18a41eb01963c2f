/*
 * Provides the parts of the box that giving forms show in test mode: the frame with its heading,
 * the light text on it, and values that can be tapped. Nothing here asks whether test mode is on,
 * so the caller decides that before it renders the box. What a tapped value does is the caller's
 * matter too.
 */
import { colors, Heading, Icon, space, Text, type TextProps, useTheme } from 'brindo'
import type { ReactNode } from 'react'
import { StyleSheet, TouchableOpacity, View } from 'react-native'

/**
 * Puts a space after every full group: '378282246310005' becomes '3782 8224 6310 005'. With 16
 * digits a space follows the last group as well.
 */
export const inGroupsOfFour = (number: string) => number.replace(/\d{4}/g, '$& ')

/** Offers the provider's test values to a church that tries its payments out. */
export function TestModeBox({ children }: { children: ReactNode }) {
  const { brand } = useTheme()
  return (
    <View style={[styles.box, { backgroundColor: brand }]}>
      <View style={styles.row}>
        <Icon name="general#exclamation-triangle" size={18} style={styles.white} />
        <Heading level={3} style={[styles.white, styles.shrinking]}>
          This account is in test mode
        </Heading>
      </View>
      {children}
    </View>
  )
}

/**
 * The style stands after the spread, so one that is passed in is replaced by the light color, not
 * merged with it.
 */
export const TestText = ({ isHeading = false, ...props }: TextProps & { isHeading?: boolean }) =>
  isHeading ? <Heading level={4} {...props} style={styles.white} /> : <Text {...props} style={styles.white} />

/** A tap fills it into the form. The status tells what comes of it. */
export const TestValue = ({ text, status, onPress }: { text: string; status?: string; onPress: () => void }) => (
  <TouchableOpacity accessibilityRole="button" onPress={onPress} style={[styles.row, styles.value]}>
    <TestText tertiary>{text}</TestText>
    <Icon name="paste" size={14} style={styles.white} />
    <Text footnote style={[styles.white, styles.status]}>
      {status}
    </Text>
  </TouchableOpacity>
)

const styles = StyleSheet.create({
  box: { gap: space(1), padding: space(2), marginVertical: space(2), borderRadius: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: space(1) },
  value: { minHeight: 44 },
  white: { color: colors.staticGray100 },
  shrinking: { flexShrink: 1 },
  status: { flex: 1, textAlign: 'right' },
})
