import { host } from '../host'
import { devToolsColors as colors } from './colors'

const statusTokens = { textError: colors.error, textWarning: colors.warning, textSuccess: colors.success }

export const devToolsThemeLight = {
  name: 'light',
  tint0: colors.staticGray100,
  tint1: colors.staticGray98,
  tint2: colors.staticGray97,
  tint3: colors.staticGray95,
  tint4: colors.staticGray93,
  tint5: colors.staticGray88,
  tint6: colors.staticGray81,
  tint7: colors.staticGray62,
  tint8: colors.staticGray45,
  tint9: colors.staticGray24,
  tint10: colors.staticGray12,
  surface0: colors.staticGray100,
  surface1: colors.staticGray98,
  surface2: colors.staticGray97,
  surface3: colors.staticGray95,
  surface4: colors.staticGray93,
  surface5: colors.staticGray88,
  legacySurface0: colors.staticGray98,
  legacySurface1: colors.staticGray100,
  text1: colors.staticGray12,
  text2: colors.staticGray24,
  text3: colors.staticGray45,
  text4: colors.staticGray62,
  borderContrastLow: colors.staticGray93,
  borderContrastHigh: colors.staticGray88,
  iconContrastLow: colors.staticGray81,
  iconContrastHigh: colors.staticGray62,
  switchTrackColor: colors.staticGray88,
  brand: colors.brand,
  ...statusTokens,
}

export type DevToolsTheme = typeof devToolsThemeLight

export const devToolsThemeDark: DevToolsTheme = {
  name: 'dark',
  tint0: colors.staticGray7,
  tint1: colors.staticGray12,
  tint2: colors.staticGray15,
  tint3: colors.staticGray17,
  tint4: colors.staticGray19,
  tint5: colors.staticGray24,
  tint6: colors.staticGray32,
  tint7: colors.staticGray50,
  tint8: colors.staticGray68,
  tint9: colors.staticGray88,
  tint10: colors.staticGray98,
  surface0: colors.staticGray7,
  surface1: colors.staticGray12,
  surface2: colors.staticGray15,
  surface3: colors.staticGray17,
  surface4: colors.staticGray19,
  surface5: colors.staticGray24,
  legacySurface0: colors.staticGray7,
  legacySurface1: colors.staticGray12,
  text1: colors.staticGray98,
  text2: colors.staticGray88,
  text3: colors.staticGray68,
  text4: colors.staticGray50,
  borderContrastLow: colors.staticGray19,
  borderContrastHigh: colors.staticGray24,
  iconContrastLow: colors.staticGray32,
  iconContrastHigh: colors.staticGray50,
  switchTrackColor: colors.staticGray19,
  brand: colors.darkBrand,
  ...statusTokens,
}

/** Follows the phone, whatever theme the person has chosen in the app. */
export function useDevToolsTheme(): DevToolsTheme {
  const { useColorScheme } = host()
  return useColorScheme() === 'dark' ? devToolsThemeDark : devToolsThemeLight
}
