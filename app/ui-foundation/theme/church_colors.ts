import type { ThemeName, Tokens } from 'brindo/theme-context'
import type { ThemeSettings } from '@/core-services/publishing/publishing_store'

type Version = ThemeSettings['attributes']['version']

/** What the church's own colour replaces in the theme. The first record of a version counts. */
export function churchColors(records: readonly ThemeSettings[], mode: Version, themeName: ThemeName): Partial<Tokens> {
  const ofVersion = (version: Version) => records.find(({ attributes }) => attributes.version === version)
  const settings = (mode === 'draft' && ofVersion('draft')) || ofVersion('published')
  const { primary_color: color, dark_primary_color: darkColor, theme_enabled: isEnabled } = settings?.attributes ?? {}
  if (!color || !isEnabled) return {}
  if (themeName === 'dark') {
    const shown = darkColor || color
    return { brand: shown, buttonStart: shown, buttonEnd: shown }
  }
  return { brand: color, buttonStart: color, buttonEnd: color, headerGradientStart: color, headerGradientEnd: color }
}
