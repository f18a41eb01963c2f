/*
 * Draws a small status label, with optional icons, a product logo and a second text beside the
 * coloured part. The appearance picks the colours, the variant decides whether there is a coloured
 * face and border at all, and the font scale stretches the radius, border and gaps. The same
 * content goes into a plain view, or into a pressable button when there is a press handler.
 */
import type { Optional } from 'brindo/primitives'
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { chatHost } from '../host/host'
import { platformFontWeightMedium } from '../theme/constants'
import { useFontScale } from '../theme/font_scale'
import { type StatusAppearance, useStatusColorAppearanceMap } from '../theme/status_colors'
import { useChatTheme } from '../theme/theme_context'
import { tokens } from '../theme/tokens'
import { touchMargin } from './buttons/platform_pressable'
import { Icon } from './icon'
import { productLogos } from './product_logos'
import { Text } from './text'

export type BadgeProps = Optional<{
  label: string
  appearance: StatusAppearance
  variant: 'default' | 'meta' | 'metaSubtle'
  /** Stands beside the coloured part. */
  metaLabel: string | null
  numberOfLinesMetaLabel: number
  iconName: string
  iconNameRight: string
  productLogoName: string
  maxFontSizeMultiplier: number
  style: StyleProp<ViewStyle>
  onPress: () => void
}>

export function Badge({
  label,
  metaLabel,
  appearance = 'neutral',
  variant = 'default',
  onPress,
  ...props
}: BadgeProps) {
  // These props are picked out by name and the rest is not spread onto the view, so a new prop has
  // no effect until it is read here.
  const { iconName, iconNameRight, productLogoName = '', numberOfLinesMetaLabel = 1, maxFontSizeMultiplier } = props
  const { colors, showBadgeProductLogo } = useChatTheme()
  const { background, text, icon } = useStatusColorAppearanceMap()[appearance]
  const scale = useFontScale({ maxFontSizeMultiplier })
  const isSubtle = variant === 'metaSubtle'
  // The logo needs both the theme's consent and a name found in the map; otherwise it is left out
  // without an error.
  const Logo = showBadgeProductLogo ? productLogos.get(productLogoName) : undefined

  const borderRadius = tokens.borderRadiusMd * scale
  const border = { borderRadius, borderWidth: tokens.borderSizeDefault * scale, borderColor: background }
  // The inner radius is 2 smaller than the border's, so that the face's corners sit inside the
  // outer curve.
  const face = { backgroundColor: background, borderRadius: borderRadius - 2, paddingVertical: 4, paddingHorizontal: 8 }
  const labelLook = {
    color: isSubtle ? colors.textColorDefaultSecondary : text,
    fontWeight: variant === 'default' ? 'normal' : platformFontWeightMedium,
  } as const
  const textProps = { variant: 'footnote', maxFontSizeMultiplier } as const

  const content = (
    <>
      <View style={[styles.face, { gap: 4 * scale }, !isSubtle && face, !metaLabel && styles.shrinking]}>
        {Logo && <Logo logoSize={12 * scale} />}
        {!!iconName && <Icon name={iconName} style={{ fontSize: 12, color: icon }} />}
        <Text {...textProps} numberOfLines={1} style={[styles.shrinking, labelLook]}>
          {isSubtle && metaLabel ? `${label}:` : label}
        </Text>
        {!!iconNameRight && <Icon name={iconNameRight} style={{ fontSize: 10, color: icon }} />}
      </View>
      {!!metaLabel && (
        <Text
          {...textProps}
          numberOfLines={numberOfLinesMetaLabel}
          style={[styles.meta, isSubtle ? { marginLeft: 4 * scale } : styles.inset]}
        >
          {metaLabel}
        </Text>
      )}
    </>
  )
  const style = [styles.wrapper, !isSubtle && border, props.style]
  if (!onPress) return <View style={style}>{content}</View>
  const { Arrival } = chatHost()
  // For a height of 26 the touch area grows by (44 - 26) / 2 = 9 above and below.
  return (
    <Pressable accessibilityRole="button" hitSlop={touchMargin(26)} onPress={onPress} style={style}>
      {/* The press takes it away, and another one or a conversation comes to lie under the finger. */}
      <Arrival />
      {content}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  wrapper: { flexDirection: 'row', justifyContent: 'center', alignSelf: 'flex-start', maxWidth: '100%', flexShrink: 1 },
  face: { flexDirection: 'row', alignItems: 'center' },
  shrinking: { flexShrink: 1 },
  meta: { flexShrink: 1, alignSelf: 'center' },
  inset: { marginHorizontal: 8 },
})
