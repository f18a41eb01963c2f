/*
 * Draws the page on which the amount of a gift is typed: its display, the key pad and the two
 * buttons below. The amount lives with the caller: press gives the current string and the key to
 * amountAfterKey, the result goes out through onAmountChanged and comes back as the amount prop. A
 * key that the rules refuse leaves the amount alone and makes the display pulse.
 */
import { Button, ScrollView, space, useTheme } from 'brindo'
import { useState } from 'react'
import { Animated, Easing, StyleSheet, View } from 'react-native'
import { useSpokenChanges } from '@/ui-foundation/use_spoken_changes'
import { amountAfterKey, amountDisplay } from '../rules/amounts'
import { DonationDisplay } from './donation_display'
import { NumberInputPad } from './number_input_pad'

interface DonationInputProps {
  amount: string
  onAmountChanged: (amount: string) => void
  onMyGiving: () => void
  onNextHandler: () => void
}

export function DonationInput({ amount, onAmountChanged, onMyGiving, onNextHandler }: DonationInputProps) {
  const { surface0 } = useTheme()
  // The initializer runs on the first render only. A new Animated.Value in a later render would
  // part the view from an animation that still runs.
  const [scale] = useState(() => new Animated.Value(1))
  // '0', '0.' and '0.00' all convert to 0 and keep Next disabled. The minimum is not looked at
  // here, that is up to onNextHandler.
  const isEmpty = Number(amount) === 0
  useSpokenChanges(`$${amountDisplay(amount).text}`)

  function pulse() {
    const to = (toValue: number) =>
      Animated.timing(scale, { toValue, duration: 100, easing: Easing.in(Easing.ease), useNativeDriver: false })
    // Shrinks the display to 98% and back, 100 ms each way.
    Animated.sequence([to(0.98), to(1)]).start()
  }
  function press(key: string) {
    const changed = amountAfterKey(amount, key)
    // Only null counts as a refusal. An empty string would still be passed on as the new amount.
    if (changed === null) pulse()
    else onAmountChanged(changed)
  }

  return (
    <ScrollView style={{ backgroundColor: surface0 }} contentContainerStyle={styles.page} alwaysBounceVertical={false}>
      <Animated.View style={[styles.display, { transform: [{ scale }] }]}>
        <DonationDisplay amount={amount} />
      </Animated.View>
      <NumberInputPad onKey={press} />
      <View style={styles.buttons}>
        <Button secondary text="My giving" onPress={onMyGiving} maxFontSizeMultiplier={1.3} style={styles.button} />
        <Button
          text="Next"
          disabled={isEmpty}
          accessibilityHint={isEmpty ? 'Enter a donation amount' : ''}
          onPress={onNextHandler}
          maxFontSizeMultiplier={1.3}
          style={styles.button}
        />
      </View>
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  page: { flexGrow: 1 },
  display: { flexGrow: 1, justifyContent: 'center' },
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: space(2),
    paddingVertical: space(3),
  },
  button: { minWidth: 140 },
})
