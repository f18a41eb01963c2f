import { type StyleProp, StyleSheet, type TextStyle } from 'react-native'
import { FontGlyph, WarningGlyph } from './font_glyph'
import { findFontFallback, ownValue, parseGlyphName } from './glyph_names'
import { useGlyphSet } from './glyph_sets'
import { type IconType, isIconType } from './icon_fonts'
import { SvgGlyph } from './svg_glyph'

export type { IconType }

export const ARROW_LEFT = '←'
export const ARROW_RIGHT = '→'

export type IconProps = {
  /** "set#glyph", "set.glyph", a glyph of the app's own set, or with `type` the icon font's own name. */
  name?: string | undefined
  type?: IconType | undefined
  style?: StyleProp<TextStyle>
  size?: number | undefined
  height?: number | undefined
  width?: number | undefined
  solid?: boolean | undefined
  /** The free icon fonts have one light look: it shows without `solid`. */
  thin?: boolean | undefined
  testID?: string | undefined
}

export function Icon({ name, type, style, size, height, width, solid, testID }: IconProps) {
  const { set, glyph } = parseGlyphName(name ?? '')
  const glyphs = useGlyphSet(set)
  if (!name) return null

  const flatStyle = StyleSheet.flatten(style) ?? {}
  const defaultSize = size || flatStyle.fontSize || 12
  const fontStyle = { fontSize: defaultSize, ...flatStyle }

  const outline = isIconType(type) ? findFontFallback(type, name) : glyphs && ownValue(glyphs, glyph)
  // While its set is on the way it keeps its place.
  if (outline || !glyphs) {
    return (
      <SvgGlyph
        outline={outline ?? ''}
        height={height || defaultSize}
        width={width || defaultSize}
        style={flatStyle}
        testID={testID}
      />
    )
  }
  return isIconType(type) ? (
    <FontGlyph type={type} name={name} solid={solid} style={fontStyle} />
  ) : (
    <WarningGlyph style={fontStyle} />
  )
}
