import { fade } from 'brindo/color-shades'
import { phone } from 'brindo/host'
import { Easing, interpolateColor, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { useChatTheme } from '../theme/theme_context'

/** On iOS a message darkens while it is pressed. Android has its ripple. */
export function useAnimatedMessageBackgroundColor() {
  const grey = useChatTheme().colors.fillColorNeutral050Base
  const clear = fade(grey, 0)
  const pressed = phone() === 'ios' ? grey : clear
  const progress = useSharedValue(0)
  const animateTo = (value: number) => () =>
    progress.set(withTiming(value, { duration: 300, easing: Easing.inOut(Easing.ease) }))

  const animatedBackgroundColor = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(progress.value, [0, 1], [clear, pressed]),
  }))
  return { animatedBackgroundColor, handleMessagePressIn: animateTo(1), handleMessagePressOut: animateTo(0) }
}
