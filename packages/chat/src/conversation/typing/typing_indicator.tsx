import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, {
  Easing,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated'
import { Text } from '../../display/text'
import { useChatTheme } from '../../theme/theme_context'
import { getTypingIndicatorText, useTypingIndicators } from './typing_status'

const CYCLE = 1200

/** Lies over the lower edge of the list. */
export function TypingIndicator() {
  const backgroundColor = useChatTheme().colors.fillColorNeutral090
  const text = getTypingIndicatorText(useTypingIndicators())
  if (!text) return null
  return (
    <View style={[styles.strip, { backgroundColor }]}>
      <View style={styles.dots}>
        {[0, 200, 400].map((delay) => (
          <TypingDot key={delay} delay={delay} />
        ))}
      </View>
      <Text variant="footnote" numberOfLines={1} style={styles.text}>
        {text}
      </Text>
    </View>
  )
}

function TypingDot({ delay }: { delay: number }) {
  const backgroundColor = useChatTheme().colors.textColorDefaultSecondary
  const time = useSharedValue(0)
  useEffect(() => time.set(withRepeat(withTiming(CYCLE, { duration: CYCLE, easing: Easing.linear }), -1)), [time])
  const pulse = useAnimatedStyle(() => ({
    opacity: interpolate(time.get() - delay, [0, 400, 800], [0.3, 1, 0.3], 'clamp'),
  }))
  return <Animated.View style={[styles.dot, { backgroundColor }, pulse]} />
}

const styles = StyleSheet.create({
  strip: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 2,
    paddingHorizontal: 16,
  },
  dots: { flexDirection: 'row', gap: 2 },
  dot: { width: 4, height: 4, borderRadius: 2 },
  text: { flexShrink: 1 },
})
