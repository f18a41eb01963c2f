/*
 * Draws a heading whose level, 1 to 4, picks its size, weight and theme colour. Another level gets
 * no style from here. The caller's `style` comes last in the list, so it overrides single values
 * of the level without losing the others.
 */
import { phone } from 'brindo/host'
import type { TextProps, TextStyle } from 'react-native'
import { DevToolsText } from './text'
import { type DevToolsTheme, useDevToolsTheme } from './theme'

function levelStyle(level: number, { text1, text3 }: DevToolsTheme): TextStyle | undefined {
  // Applies to levels 2 and 3; levels 1 and 4 weigh the same on each platform.
  const strong = phone() === 'ios' ? '600' : '700'
  const levels: Record<number, TextStyle> = {
    1: { color: text1, fontSize: 25, lineHeight: 32, fontWeight: '400' },
    2: { color: text1, fontSize: 21, lineHeight: 24, fontWeight: strong },
    3: { color: text1, fontSize: 18, lineHeight: 22, fontWeight: strong },
    4: { color: text3, fontSize: 14, lineHeight: 20, fontWeight: '700' },
  }
  return levels[level]
}

export function DevToolsHeading({ level, style, ...props }: TextProps & { level: number }) {
  const theme = useDevToolsTheme()
  return <DevToolsText role="heading" {...props} style={[levelStyle(level, theme), style]} />
}
