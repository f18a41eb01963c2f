import { DarkTheme, DefaultTheme } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { NavObserverProvider } from '../core-services/monitoring/nav_observer_provider'
import { useThemeName } from '../ui-foundation/theme/theme_choice'

const seeThrough = (theme: typeof DefaultTheme) => ({
  ...theme,
  colors: { ...theme.colors, background: 'transparent' },
})
const themes = { light: seeThrough(DefaultTheme), dark: seeThrough(DarkTheme) }

/** Holds the sign-in screens or the signed-in ones. Links don't come in here: the navigation store takes them. */
export function MainNavigationContainer({ children }: { children: ReactNode }) {
  return (
    <NavObserverProvider theme={themes[useThemeName()]} navigationInChildEnabled>
      {children}
    </NavObserverProvider>
  )
}
