import { unstable_createElement as createElement } from 'react-native-web'
import type { SvgGlyphProps } from './svg_glyph_props'

/** A plain element: the phone's drawing library would be a large part of the first screen's script. */
export function SvgGlyph({ outline, style, ...props }: SvgGlyphProps) {
  return createElement('svg', {
    viewBox: '0 0 16 16',
    'aria-hidden': true,
    // As every element on the phone, so that a style can shift it.
    style: [{ flexShrink: 0, position: 'relative' }, style],
    children: <path d={outline} fill="currentColor" />,
    ...props,
  })
}
