/*
 * Draws a button that is only an icon, which is why an accessibility label is required. The state
 * and appearance choose a colour, which the icon and the Android ripple share unless the icon's
 * style brings its own. While loading, a spinner takes the icon's place and presses are blocked.
 */
import { ariaState, type Optional } from 'brindo/primitives'
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native'
import { useCreateAndroidRippleColor } from '../../theme/derived_colors'
import { useFontScale } from '../../theme/font_scale'
import { useChatTheme } from '../../theme/theme_context'
import { Icon } from '../icon'
import { Spinner } from '../spinner'
import { getColorKey, type IconButtonAppearance, useIconButtonColorOptionMap } from './button_colors'
import { type PlainPressableProps, PlatformPressable } from './platform_pressable'

/**
 * The radius is that of the ripple. It equals the font size up to md and falls behind it from lg
 * on, so that the ripples of large icons do not spread too far.
 */
const sizes = {
  xxxs: { fontSize: 8, radius: 8 },
  xxs: { fontSize: 10, radius: 10 },
  xs: { fontSize: 12, radius: 12 },
  sm: { fontSize: 14, radius: 14 },
  md: { fontSize: 16, radius: 16 },
  lg: { fontSize: 20, radius: 18 },
  xl: { fontSize: 24, radius: 20 },
  xxl: { fontSize: 32, radius: 26 },
  xxxl: { fontSize: 40, radius: 32 },
}

export type IconButtonProps = PlainPressableProps & { name: string; accessibilityLabel: string } & Optional<{
    appearance: IconButtonAppearance
    size: keyof typeof sizes
    loading: boolean
    iconStyle: StyleProp<TextStyle>
    maxFontSizeMultiplier: number
  }>

export function IconButton({
  name,
  appearance = 'neutral',
  size = 'md',
  disabled = false,
  loading = false,
  iconStyle,
  maxFontSizeMultiplier,
  style,
  ...props
}: IconButtonProps) {
  const { colors } = useChatTheme()
  const scale = useFontScale({ maxFontSizeMultiplier })
  const color = useIconButtonColorOptionMap()[getColorKey({ disabled, loading, appearance })]
  // The ripple follows the colour the caller gave the icon, if any. The style may be a nested
  // array or undefined, so it is flattened first and read with an optional access.
  const ripple = useCreateAndroidRippleColor({ color: String(StyleSheet.flatten(iconStyle)?.color ?? color) })
  const { fontSize, radius } = sizes[size]
  return (
    <PlatformPressable
      accessibilityRole="button"
      {...ariaState({ busy: loading })}
      disabled={disabled || loading}
      hitSlop={10}
      android_ripple={{ color: ripple, borderless: true, foreground: true, radius }}
      style={[styles.centred, { height: fontSize * scale }, style]}
      {...props}
    >
      {loading ? (
        <Spinner size={fontSize} maxFontSizeMultiplier={maxFontSizeMultiplier} />
      ) : (
        <Icon
          name={name}
          maxFontSizeMultiplier={maxFontSizeMultiplier}
          style={[{ fontSize, color }, iconStyle, disabled && { color: colors.iconColorDefaultDisabled }]}
        />
      )}
    </PlatformPressable>
  )
}

const styles = StyleSheet.create({ centred: { alignItems: 'center', justifyContent: 'center' } })
