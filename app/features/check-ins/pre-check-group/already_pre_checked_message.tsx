import { space } from 'brindo'
import { useState } from 'react'
import { Animated, Pressable, StyleSheet } from 'react-native'
import { InlineAlert } from '../parts/inline_alert'

const TEXT =
  'Your household has already been pre-checked for this event. You can edit the selections below. Tap to dismiss.'

export function AlreadyPreCheckedMessage({ hideMessage }: { hideMessage: () => void }) {
  const [opacity] = useState(() => new Animated.Value(1))
  const fadeOut = () =>
    Animated.timing(opacity, { toValue: 0, duration: 300, useNativeDriver: true }).start(hideMessage)
  return (
    <Pressable accessibilityRole="button" onPress={fadeOut}>
      <Animated.View style={[styles.banner, { opacity }]}>
        <InlineAlert type="info" text={TEXT} />
      </Animated.View>
    </Pressable>
  )
}

const styles = StyleSheet.create({ banner: { alignItems: 'center', marginTop: space(1) } })
