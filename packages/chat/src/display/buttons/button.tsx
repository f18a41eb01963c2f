/*
 * Draws a titled button as a gradient with a face on top. For a filled button the face is
 * transparent and the gradient shows through; for an outlined one it is opaque and leaves only a
 * ring of gradient visible. Disabled and loading both block the press and switch the gradient to
 * the disabled colours, but only loading hides the title and shows a spinner. Sizes come from a
 * table and grow with the font scale, except for the ring and the font size passed on to the
 * texts.
 */
import { ariaState, GradientFill, NativeText, type Optional } from 'brindo/primitives'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { platformFontWeightBold } from '../../theme/constants'
import { useFontScale } from '../../theme/font_scale'
import { useChatTheme } from '../../theme/theme_context'
import { tokens } from '../../theme/tokens'
import { Icon } from '../icon'
import { Spinner } from '../spinner'
import {
  type ButtonAppearance,
  getColorKey,
  type TitleScaling,
  useButtonColorOptionMap,
  useGradientColorMap,
} from './button_colors'
import { type PlainPressableProps, PlatformPressable, touchMargin } from './platform_pressable'

/**
 * The ring is the width of the outline, and also the margin round the face of a filled button, so
 * both variants measure the same.
 */
const sizes = {
  sm: { fontSize: 12, inset: 12, height: 24, ring: 1, gap: 4 },
  md: { fontSize: 14, inset: 16, height: 32, ring: 2, gap: 6 },
  lg: { fontSize: 16, inset: 24, height: 40, ring: 2, gap: 8 },
}

export type ButtonProps = PlainPressableProps &
  TitleScaling & { title: string } & Optional<{
    appearance: ButtonAppearance
    variant: 'fill' | 'outline'
    size: keyof typeof sizes
    loading: boolean
    iconNameLeft: string
    iconNameRight: string
    colorWrapperStyles: StyleProp<ViewStyle>
    contentWrapperStyles: StyleProp<ViewStyle>
  }>

export function Button({
  title,
  appearance = 'interaction',
  variant = 'fill',
  size = 'md',
  disabled = false,
  loading = false,
  iconNameLeft,
  iconNameRight,
  maxFontSizeMultiplier,
  minimumFontScale,
  adjustsFontSizeToFit = false,
  allowFontScaling = true,
  style,
  colorWrapperStyles,
  contentWrapperStyles,
  ...props
}: ButtonProps) {
  const { colors, button } = useChatTheme()
  const scale = useFontScale({ maxFontSizeMultiplier })
  // The outline's text colour below is looked up by the appearance alone; the disabled colour is
  // laid over it later, in the styles of icon and title.
  const gradient = useGradientColorMap()[getColorKey({ disabled, loading, appearance })]
  const outlineColor = useButtonColorOptionMap()[appearance]
  const { fontSize, inset, height, ring, gap } = sizes[size]
  const borderRadius = button.borderRadius * scale
  const isInert = disabled || loading

  // An outline is the gradient around an opaque face.
  const opaque = isInert ? colors.fillColorNeutral090 : colors.fillColorNeutral100Inverted
  // The ring is taken off the height twice, once for each margin, so the total stays at the
  // table's value: md at scale 1 gives a face of 32 - 4 = 28 plus two margins of 2. The radius
  // shrinks by one ring to follow the outer curve.
  const face = {
    backgroundColor: variant === 'outline' ? opaque : 'transparent',
    margin: ring,
    height: height * scale - 2 * ring,
    borderRadius: borderRadius - ring,
    paddingHorizontal: inset * scale,
    gap: gap * scale,
  }
  const color = variant === 'outline' ? outlineColor : tokens.colorNeutral100White
  // While it loads they keep their room.
  const look = { fontSize, color, opacity: loading ? 0 : 1 }
  const iconStyle = [look, disabled && { color: colors.iconColorDefaultDisabled }]
  const icon = (name?: string) =>
    !!name && <Icon name={name} style={iconStyle} maxFontSizeMultiplier={maxFontSizeMultiplier} />

  return (
    <PlatformPressable
      accessibilityRole="button"
      accessibilityLabel={title}
      {...ariaState({ busy: loading })}
      disabled={isInert}
      rippleBase={gradient[0]}
      hitSlop={touchMargin(height)}
      style={[styles.pressable, { borderRadius }, style]}
      {...props}
    >
      <GradientFill colors={gradient} style={[styles.row, { borderRadius }, colorWrapperStyles]}>
        <View style={[styles.row, styles.face, face, contentWrapperStyles]}>
          {icon(iconNameLeft)}
          <NativeText
            numberOfLines={1}
            {...{ maxFontSizeMultiplier, minimumFontScale, adjustsFontSizeToFit, allowFontScaling }}
            style={[styles.title, look, disabled && { color: colors.textColorDefaultDisabled }]}
          >
            {title}
          </NativeText>
          {icon(iconNameRight)}
        </View>
        {loading && (
          <Spinner size={fontSize} maxFontSizeMultiplier={maxFontSizeMultiplier} style={StyleSheet.absoluteFill} />
        )}
      </GradientFill>
    </PlatformPressable>
  )
}

const styles = StyleSheet.create({
  pressable: { overflow: 'hidden' },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  face: { flexGrow: 1, flexShrink: 1 },
  title: {
    flexShrink: 1,
    fontWeight: platformFontWeightBold,
    textAlign: 'center',
    textAlignVertical: 'center',
    includeFontPadding: false,
  },
})
