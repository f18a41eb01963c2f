import type { ReactNode, Ref } from 'react'
import {
  type TextProps as PlatformTextProps,
  type TextInstance,
  type TextStyle,
  TouchableOpacity,
  type TouchableOpacityProps,
} from 'react-native'
import { phone, useFontScale, useIsCramped } from '../host'
import { Icon } from '../icons/icon'
import { platformMargin, space } from '../layout'
import { type Theme, useTheme } from '../theme/theme_context'
import { fontFamily } from './font_family'
import { NativeText } from './native_text'
import { smartenChildren } from './smart_punctuation'

export { smartenChildren, smartenQuotes } from './smart_punctuation'

export type TextProps = PlatformTextProps & {
  secondary?: boolean | undefined
  tertiary?: boolean | undefined
  footnote?: boolean | undefined
  ref?: Ref<TextInstance>
}

/** A text that is cut after some lines still shows as many words when the large letters need more of them. */
function useLines(props: PlatformTextProps) {
  const { numberOfLines, allowFontScaling, maxFontSizeMultiplier, adjustsFontSizeToFit } = props
  const isCramped = useIsCramped()
  const fontScale = useFontScale()
  const isHeldSmall = allowFontScaling === false || maxFontSizeMultiplier || adjustsFontSizeToFit
  return numberOfLines && isCramped && !isHeldSmall ? Math.ceil(numberOfLines * fontScale) : numberOfLines
}

export function Text({ secondary, tertiary, footnote, style, children, ...props }: TextProps) {
  const { text2, text3 } = useTheme()
  return (
    <NativeText
      {...props}
      numberOfLines={useLines(props)}
      style={[
        { fontFamily, color: text2, fontWeight: '400', fontSize: 16, lineHeight: 24 },
        secondary && { fontSize: 15, lineHeight: 22 },
        tertiary && { fontSize: 14, lineHeight: 20 },
        footnote && { color: text3, fontSize: 13, lineHeight: 16 },
        style,
      ]}
    >
      {smartenChildren(children)}
    </NativeText>
  )
}

export type HeadingProps = PlatformTextProps & {
  level?: number | undefined
  settings?: boolean | undefined
  ref?: Ref<TextInstance>
}

/** Screens choose a level for its size and skip some: to a screen reader all but the first head a section. */
export const spokenLevel = (level: number) => Math.min(level, 2)

export function Heading({ level, settings, style, children, ...props }: HeadingProps) {
  const theme = useTheme()
  return (
    <NativeText
      {...(children && level && level < 4 ? { accessibilityRole: 'header', 'aria-level': spokenLevel(level) } : {})}
      {...props}
      numberOfLines={useLines(props)}
      style={[{ fontFamily }, headingStyle(level, theme), settings && settingsHeadingStyle(theme), style]}
    >
      {smartenChildren(children)}
    </NativeText>
  )
}

function headingStyle(level: number | undefined, { text1, text3 }: Theme): TextStyle | undefined {
  const semibold = phone() === 'ios' ? '600' : '700'
  switch (level) {
    case 1:
      return { color: text1, fontWeight: '400', fontSize: 25, lineHeight: 32 }
    case 2:
      return { color: text1, fontWeight: semibold, fontSize: 21 }
    case 3:
      return { color: text1, fontWeight: semibold, fontSize: 18, lineHeight: 22 }
    case 4:
      return { color: text3, fontWeight: '700', fontSize: 14, lineHeight: 20, textTransform: 'uppercase' }
    default:
      return undefined
  }
}

const settingsHeadingStyle = ({ text3 }: Theme): TextStyle => ({
  color: text3,
  fontWeight: '400',
  fontSize: 13,
  lineHeight: 20,
  textTransform: 'uppercase',
  marginHorizontal: platformMargin,
  paddingVertical: space(1),
})

type LinkedHeadingProps = Omit<HeadingProps, 'onPress' | 'onLongPress'> &
  Pick<TouchableOpacityProps, 'onPress' | 'onLongPress'> & { children?: ReactNode }

export function LinkedHeading({ onPress, onLongPress, style, children, ...props }: LinkedHeadingProps) {
  const { iconContrastLow } = useTheme()
  return (
    <TouchableOpacity
      accessibilityRole="link"
      onPress={onPress}
      onLongPress={onLongPress}
      style={{ flexDirection: 'row', justifyContent: 'flex-start', alignItems: 'center' }}
    >
      <Heading {...props} style={[{ flexDirection: 'row' }, style]}>
        {children}{' '}
      </Heading>
      <Icon name="general#right-chevron" style={{ color: iconContrastLow, fontSize: 16, top: 4 }} />
    </TouchableOpacity>
  )
}
