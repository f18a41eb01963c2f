import type { ThemeChoice, ThemeName } from 'brindo/theme-context'
import { PersonStoreKeys } from '@/core-services/session/person_store_keys'
import { useAsyncStorage } from '@/core-services/stored-values/use_async_storage'
import { useColorScheme } from '@/platform/device/color_scheme'

/** What the person has chosen, and the scheme that this comes to on a phone with its present setting. */
export function useThemeChoice() {
  const [selected, setUserPreference] = useAsyncStorage<ThemeChoice>(PersonStoreKeys.ThemeKey, 'match')
  const colorScheme = useColorScheme()
  const name: ThemeName = selected === 'light' || selected === 'dark' ? selected : colorScheme
  return { selected, setUserPreference, colorScheme, name }
}

/** For what stands above the theme provider, such as the navigation container. */
export const useThemeName = (): ThemeName => useThemeChoice().name
