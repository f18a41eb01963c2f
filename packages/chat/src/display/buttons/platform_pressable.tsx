import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native'
import { platformPressedOpacityStyle } from '../../theme/constants'
import { useCreateAndroidRippleColor } from '../../theme/derived_colors'
import { useChatTheme } from '../../theme/theme_context'
import { useMenuKey } from '../menu_key'

export type PlainPressableProps = Omit<PressableProps, 'style'> & { style?: StyleProp<ViewStyle> }

/** How far the touch area of something low reaches above and below it, so that a finger finds it. */
export const touchMargin = (height: number) => ({ top: (44 - height) / 2, bottom: (44 - height) / 2 })

/** Fades on iOS and ripples on Android: in a shade of `rippleBase`, or in grey. */
export function PlatformPressable({ rippleBase, style, ...props }: PlainPressableProps & { rippleBase?: string }) {
  const neutral = useChatTheme().colors.androidRippleNeutral
  const shade = useCreateAndroidRippleColor({ color: rippleBase ?? neutral })
  return (
    <Pressable
      android_ripple={{ color: rippleBase ? shade : neutral, borderless: false, foreground: true }}
      style={({ pressed }) => [pressed && platformPressedOpacityStyle, style]}
      {...useMenuKey(props.onLongPress)}
      {...props}
    />
  )
}
