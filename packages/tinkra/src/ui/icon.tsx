/*
 * Draws a glyph, found by its hyphenated name, in a square. The side is `size`, else the font size
 * in `style`, else 12; without a name nothing is drawn.
 */
import { SvgGlyph } from 'brindo/primitives'
import { generalGlyphs } from 'glyph-sets/general'
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native'

export function outlineOf(name: string): string {
  // `outlined-checklist` becomes `outlinedChecklist`. The `hasOwn` check below keeps an inherited
  // name such as `constructor` from passing as a glyph.
  const key = name.replace(/-([a-z])/g, (_, letter: string) => letter.toUpperCase())
  return generalGlyphs[Object.hasOwn(generalGlyphs, key) ? key : 'exclamationTriangle'] ?? ''
}

type IconProps = { name?: string; size?: number; style?: StyleProp<TextStyle> }

export function DevToolsIcon({ name, size, style }: IconProps) {
  if (!name) return null
  const side = size ?? StyleSheet.flatten(style)?.fontSize ?? 12
  return <SvgGlyph outline={outlineOf(name)} width={side} height={side} style={style} />
}
