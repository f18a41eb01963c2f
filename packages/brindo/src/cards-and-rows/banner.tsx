import type { ReactNode } from 'react'
import { View } from 'react-native'
import { Icon } from '../icons/icon'
import { platformMargin, space } from '../layout'
import type { Optional } from '../optional'
import { fontFamily } from '../text/font_family'
import { NativeText } from '../text/native_text'
import { colors } from '../theme/palette'
import { type Theme, useTheme } from '../theme/theme_context'

const banners = {
  info: {
    light: 'hsl(206, 92%, 95%)',
    dark: 'hsl(206, 76%, 74%)',
    iconColor: () => colors.topaz,
    icon: 'general#outlined-info-circle',
  },
  warning: {
    light: 'hsl(42, 72%, 95%)',
    dark: 'hsl(42, 68%, 72%)',
    iconColor: () => colors.marigold,
    icon: 'general#exclamation-triangle',
  },
  error: {
    light: 'hsl(11, 52%, 95%)',
    dark: 'hsl(11, 65%, 72%)',
    iconColor: ({ textError }: Theme) => textError,
    icon: 'general#exclamation-triangle',
  },
  success: {
    light: 'hsl(103, 35%, 93%)',
    dark: 'hsl(103, 31%, 72%)',
    iconColor: ({ textSuccess }: Theme) => textSuccess,
    icon: 'general#check',
  },
}

export type BannerProps = Optional<{ type: keyof typeof banners; icon: string; children: ReactNode }>

export function Banner({ type = 'info', icon, children }: BannerProps) {
  const theme = useTheme()
  const banner = banners[type]
  const onDark = theme.name === 'dark' && theme.surface0

  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'flex-start',
        // Not `flex: 1`: browsers would give banners below each other the same height.
        flexGrow: 1,
        flexShrink: 1,
        gap: 8,
        paddingVertical: 8,
        paddingHorizontal: platformMargin,
        marginBottom: space(2),
        backgroundColor: banner[theme.name],
      }}
    >
      <Icon
        name={icon ?? banner.icon}
        size={16}
        style={{ marginTop: space(0.5), color: onDark || banner.iconColor(theme) }}
      />
      <NativeText
        style={{
          flexShrink: 1,
          fontFamily,
          fontSize: 14,
          lineHeight: 22.4,
          paddingHorizontal: space(1),
          color: onDark || theme.text1,
        }}
      >
        {children}
      </NativeText>
    </View>
  )
}
