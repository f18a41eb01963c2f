import { type Optional, SvgGlyph, spokenPicture } from 'brindo/primitives'
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native'
import { useFontScale } from '../theme/font_scale'
import { useChatTheme } from '../theme/theme_context'
import { glyphOutline } from './glyphs'

export type IconProps = { name: string } & Optional<{
  /** Stays as it is. A `fontSize` in the style wins, and grows with the system's text size. */
  size: number
  color: string
  style: StyleProp<TextStyle>
  maxFontSizeMultiplier: number | null
  accessibilityLabel: string
  accessibilityElementsHidden: boolean
  testID: string
}>

/** A name that no set has draws a grey disc. */
export function Icon({ name, size, color, style, maxFontSizeMultiplier, ...props }: IconProps) {
  const { colors } = useChatTheme()
  const scale = useFontScale({ maxFontSizeMultiplier })
  const { fontSize, ...given } = StyleSheet.flatten(style) ?? {}
  const side = fontSize ? fontSize * scale : size || 12
  const outline = glyphOutline(name)
  if (!outline) {
    const backgroundColor = colors.iconColorDefaultDisabled
    return <View style={{ width: side, height: side, borderRadius: side / 2, backgroundColor }} />
  }

  const { accessibilityLabel, accessibilityElementsHidden, testID } = props
  const look = { ...given, color: given.color || color || colors.iconColorDefaultPrimary }
  const glyph = <SvgGlyph outline={outline} width={side} height={side} style={look} testID={testID} />
  if (!accessibilityLabel || accessibilityElementsHidden) return glyph
  return <View {...spokenPicture(accessibilityLabel)}>{glyph}</View>
}
