import { createContext, type ReactNode, useContext } from 'react'
import { Appearance } from 'react-native'
import { type ThemeName, type Tokens, themeDark, themeLight } from './tokens'

export type { ThemeName, Tokens }
export { themeDark, themeLight }

export type ThemeChoice = ThemeName | 'match'

export type Theme = Tokens & {
  /** What the person has chosen. */
  selected: ThemeChoice
  /** What the phone is set to. */
  colorScheme: ThemeName
  setUserPreference: (choice: ThemeChoice) => void
}

export const THEMES: Record<ThemeChoice, string> = {
  light: 'Light',
  dark: 'Dark',
  match: 'Match system theme',
}

const ignoreChoice = () => {}
const systemScheme: ThemeName = Appearance.getColorScheme() === 'dark' ? 'dark' : 'light'

const ThemeContext = createContext<Theme>({
  ...(systemScheme === 'dark' ? themeDark : themeLight),
  selected: 'match',
  colorScheme: systemScheme,
  setUserPreference: ignoreChoice,
})

export default ThemeContext

export const useTheme = () => useContext(ThemeContext)

const plainLight: Theme = {
  ...themeLight,
  selected: 'light',
  colorScheme: 'light',
  setUserPreference: ignoreChoice,
}

export function LightThemeProvider({ children }: { children: ReactNode }) {
  return <ThemeContext value={plainLight}>{children}</ThemeContext>
}
