import { Path, Svg } from 'react-native-svg'
import type { SvgGlyphProps } from './svg_glyph_props'

export function SvgGlyph({ outline, style, testID, ...size }: SvgGlyphProps) {
  return (
    <Svg viewBox="0 0 16 16" {...size} style={style} {...(testID && { testID })}>
      <Path d={outline} fill="currentColor" />
    </Svg>
  )
}
