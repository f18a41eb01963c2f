import ThemeContext, { type Theme } from 'brindo/theme-context'
import type { ComponentType } from 'react'

/** For class components, which can't call `useTheme`. Nothing needs it now. */
export function WithTheme<Properties extends { theme: Theme }>(Component: ComponentType<Properties>) {
  return (properties: Omit<Properties, 'theme'>) => (
    <ThemeContext.Consumer>
      {(theme) => <Component {...(properties as Properties)} theme={theme} />}
    </ThemeContext.Consumer>
  )
}
