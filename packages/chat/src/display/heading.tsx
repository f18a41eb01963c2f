import { NativeText, spokenLevel } from 'brindo/primitives'
import type { TextProps } from 'react-native'
import { platformFontWeightBold as fontWeight } from '../theme/constants'
import { useChatTheme } from '../theme/theme_context'
import { tokens } from '../theme/tokens'
import { systemFont } from './text'

const levels = {
  h1: { fontSize: tokens.fontSize2xl },
  h2: { fontSize: tokens.fontSizeXl, fontWeight },
  h3: { fontSize: tokens.fontSizeLg, fontWeight },
  h4: { fontSize: tokens.fontSizeSm, fontWeight, textTransform: 'uppercase' },
} as const

export type HeadingProps = TextProps & { variant?: keyof typeof levels | undefined }

export function Heading({ variant = 'h1', style, ...props }: HeadingProps) {
  const { colors } = useChatTheme()
  const color = variant === 'h4' ? colors.textColorDefaultSecondary : colors.textColorDefaultHeadline
  const level = { 'aria-level': spokenLevel(Number(variant[1])) }
  return (
    <NativeText
      accessibilityRole="header"
      {...level}
      {...props}
      style={[systemFont, levels[variant], { color }, style]}
    />
  )
}
