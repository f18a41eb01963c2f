import { space, Text, useTheme } from 'brindo'
import { useState } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { amountDisplay } from '../rules/amounts'

/** The large amount, as far as it is typed. */
export function DonationDisplay({ amount, onPress }: { amount: string; onPress?: () => void }) {
  const { text1, tint6 } = useTheme()
  const [signWidth, setSignWidth] = useState(0)
  const { text, placeholders, isLong } = amountDisplay(amount)
  const fontSize = isLong ? 56 : 72
  const digits = { color: text1, fontSize, lineHeight: fontSize * 1.2, fontWeight: '300' } as const

  return (
    <Pressable
      accessible
      accessibilityRole={onPress ? 'button' : 'text'}
      accessibilityLabel="Amount"
      accessibilityValue={{ text: `$${text}` }}
      focusable={!!onPress}
      onPress={onPress}
      // As much room at the right as the sign takes, so that the digits stand in the middle.
      style={[styles.row, { paddingRight: signWidth }]}
    >
      <Text
        allowFontScaling={false}
        onLayout={({ nativeEvent: { layout } }) => setSignWidth((known) => known || layout.width)}
        style={[digits, { fontSize: fontSize / 2, lineHeight: fontSize * 0.8 }]}
      >
        $
      </Text>
      <Text allowFontScaling={false} style={digits}>
        {text}
        <Text allowFontScaling={false} style={[digits, { color: tint6 }]}>
          {placeholders}
        </Text>
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'center', paddingVertical: space(2) },
})
