import type { ReactNode } from 'react'
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native'
import { Icon } from '../icons/icon'
import type { Optional } from '../optional'
import { fontFamily } from '../text/font_family'
import { NativeText } from '../text/native_text'
import { useTheme } from '../theme/theme_context'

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
