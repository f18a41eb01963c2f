import { NativeText } from 'brindo/primitives'
import { type TextProps as NativeTextProps, Platform } from 'react-native'
import { useChatTheme } from '../theme/theme_context'
import { tokens } from '../theme/tokens'

const variants = {
  plain: { color: 'textColorDefaultPrimary', fontSize: tokens.fontSizeMd },
  secondary: { color: 'textColorDefaultPrimary', fontSize: tokens.fontSizeMd },
  tertiary: { color: 'textColorDefaultSecondary', fontSize: tokens.fontSizeSm },
  footnote: { color: 'textColorDefaultSecondary', fontSize: tokens.fontSizeXs },
} as const

export type TextVariant = keyof typeof variants
export type TextProps = NativeTextProps & { variant?: TextVariant | undefined }

/** Only Android itself knows a font of that name: a browser would fall back to one with serifs. */
export const systemFont = Platform.select({ android: { fontFamily: 'normal' } })

export function Text({ variant = 'plain', style, ...props }: TextProps) {
  const { colors } = useChatTheme()
  const { color, fontSize } = variants[variant]
  return <NativeText {...props} style={[systemFont, { color: colors[color], fontSize }, style]} />
}
