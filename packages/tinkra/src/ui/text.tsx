import { fontFamily, NativeText } from 'brindo/primitives'
import type { TextProps, TextStyle } from 'react-native'
import { type DevToolsTheme, useDevToolsTheme } from './theme'

const baseTextStyle = (theme: DevToolsTheme): TextStyle => ({
  fontFamily,
  color: theme.text2,
  fontSize: 16,
  lineHeight: 24,
  fontWeight: '400',
})

export function DevToolsText({ style, tertiary, ...props }: TextProps & { tertiary?: boolean }) {
  const theme = useDevToolsTheme()
  const tertiaryStyle: TextStyle = { color: theme.text2, fontSize: 14, lineHeight: 20, fontWeight: '400' }
  return <NativeText {...props} style={[baseTextStyle(theme), style, tertiary && tertiaryStyle]} />
}
