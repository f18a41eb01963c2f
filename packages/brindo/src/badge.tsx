/*
 * Draws a small rounded row with an optional icon, an optional bold label and the children. The
 * theme prop decides the icon and the status, and the status picks a pair of background and
 * foreground tokens from useTheme. A caller's style and textStyle come after the built-in ones and
 * so win over them.
 */
import type { ReactNode } from 'react'
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native'
import { fontFamily } from './font_family'
import { Icon } from './icon'
import { NativeText } from './native_text'
import type { Optional } from './optional'
import { useTheme } from './theme_context'

/**
 * A new status needs a Background and a Foreground token of its name in the theme.
 */
type Status = 'default' | 'info' | 'success' | 'warning' | 'error'

export type BadgeTheme = Status | 'featured' | 'confidential'

export type BadgeProps = Optional<{
  theme: BadgeTheme
  /** Stands in bold before the children. */
  label: ReactNode
  children: ReactNode
  style: StyleProp<ViewStyle>
  textStyle: StyleProp<TextStyle>
}>

export function Badge({ theme = 'default', label, children, style, textStyle }: BadgeProps) {
  const tokens = useTheme()
  // These two bring an icon but borrow the default colours: "featured" is drawn on
  // defaultBackground, while "warning" keeps warningBackground.
  const status = theme === 'featured' || theme === 'confidential' ? 'default' : theme
  const icon = (name: string, color: string) => <Icon name={name} style={{ color, fontSize: 14, marginRight: 5 }} />

  return (
    <View
      style={[
        {
          flexDirection: 'row',
          alignItems: 'center',
          paddingHorizontal: 8,
          paddingVertical: 4,
          borderRadius: 4,
          maxWidth: '100%',
          backgroundColor: tokens[`${status}Background`],
        },
        style,
      ]}
    >
      {theme === 'featured' && icon('general#closedStar', tokens.citrine)}
      {theme === 'confidential' && icon('general#hide-eye', tokens.defaultForeground)}
      <NativeText
        style={[
          { flexShrink: 1, fontFamily, fontWeight: '400', fontSize: 14, color: tokens[`${status}Foreground`] },
          textStyle,
        ]}
      >
        {label && <NativeText style={{ fontWeight: '700' }}>{label} </NativeText>}
        {children}
      </NativeText>
    </View>
  )
}
