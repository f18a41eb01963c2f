import { colors as palette, useTheme } from 'brindo'
import type { CreateChatThemeProps } from 'chat/core'
import { useMemo } from 'react'

const IOS_SYSTEM_BLUE = '#007AFF'

const solid = (status: string, color: string) =>
  Object.fromEntries(['Icon', 'Text', 'Border', 'Fill'].map((use) => [`status${status}${use}`, color]))

const composed = (status: string, foreground: string, background: string) => ({
  [`status${status}ComposedIcon`]: foreground,
  [`status${status}ComposedText`]: foreground,
  [`status${status}ComposedBackground`]: background,
})

/** The app's theme in the chat's words, so that the church's colours show there too. */
export function useChatThemeOverride(): CreateChatThemeProps {
  const app = useTheme()
  return useMemo(() => {
    const colors = {
      interaction: app.brand,
      buttonStart: app.buttonStart,
      buttonEnd: app.buttonEnd,
      androidSwitchThumbColor: app.buttonSuccess,
      androidModalHeaderButtonTextColor: IOS_SYSTEM_BLUE,
      iOSModalHeaderButtonTextColor: IOS_SYSTEM_BLUE,
      ...composed('Info', app.infoForeground, app.infoBackground),
      ...composed('Success', app.successForeground, app.successBackground),
      ...composed('Warning', app.warningForeground, app.warningBackground),
      ...composed('Error', app.errorForeground, app.errorBackground),
      ...composed('Neutral', app.defaultForeground, app.defaultBackground),
      ...solid('Success', palette.successMedium),
      ...solid('Info', palette.infoMedium),
      ...solid('Warning', palette.warningMedium),
      ...solid('Error', palette.errorMedium),
    }
    return { colorScheme: app.name, theme: { colors, button: { borderRadius: 20 }, showBadgeProductLogo: false } }
  }, [app])
}
