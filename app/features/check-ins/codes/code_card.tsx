import { Heading, platformMargin, space, Text, type TextProps, useTheme } from 'brindo'
import type { ReactNode } from 'react'
import { StyleSheet, View, type ViewStyle } from 'react-native'
import { LinearGradient } from '@/platform/drawing/linear_gradient'

function Card({ children }: { children: ReactNode }) {
  const { buttonStart, buttonEnd } = useTheme()
  return (
    <LinearGradient colors={[buttonStart, buttonEnd]} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={styles.card}>
      {children}
    </LinearGradient>
  )
}

// Large as it is: grown without end, it would push the code off the screen.
const CardHeading = ({ children }: { children: string }) => (
  <Heading level={2} maxFontSizeMultiplier={1.3} style={styles.text}>
    {children}
  </Heading>
)

const CardText = ({ style, ...props }: TextProps) => <Text {...props} style={[styles.text, style]} />

/** Scanners need black on white, in the dark theme too. */
const Pad = ({ children, style }: { children: ReactNode; style?: ViewStyle }) => (
  <View style={[styles.pad, style]}>{children}</View>
)

/** The card in the church's colours that is held up to a scanner. */
export const CodeCard = Object.assign(Card, { Heading: CardHeading, Text: CardText, Pad })

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    gap: space(2),
    margin: platformMargin,
    paddingHorizontal: space(2),
    paddingVertical: space(3),
    borderRadius: 12,
  },
  text: { color: 'white', textAlign: 'center' },
  pad: { alignItems: 'center', padding: space(1), borderRadius: 4, backgroundColor: 'white' },
})
