import { DarkTheme, DefaultTheme } from '@react-navigation/native'
import { type ReactNode, useState } from 'react'
import { firstScreenAhead } from '@/core-services/app-state/first_screen_signal'
import { NavObserverProvider } from '@/root/navigators/nav_observer_provider'
import { useThemeName } from '@/ui-foundation/theme/theme_choice'

const seeThrough = (theme: typeof DefaultTheme) => ({
  ...theme,
  colors: { ...theme.colors, background: 'transparent' },
})
const themes = { light: seeThrough(DefaultTheme), dark: seeThrough(DarkTheme) }

/** For a browser's tab. */
const documentTitle = { formatter: (options?: { title?: string }) => options?.title || 'Kirkway' }

function initialState() {
  const name = firstScreenAhead()
  return name ? { routes: [{ name: 'LoggedInNavigator', state: { routes: [{ name }] } }] } : undefined
}

/** Holds the sign-in screens or the signed-in ones. Links don't come in here: the navigation store takes them. */
export function MainNavigationContainer({ children }: { children: ReactNode }) {
  const [state] = useState(initialState)
  return (
    <NavObserverProvider
      theme={themes[useThemeName()]}
      {...(state && { initialState: state })}
      documentTitle={documentTitle}
      navigationInChildEnabled
    >
      {children}
    </NavObserverProvider>
  )
}
