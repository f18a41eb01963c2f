import type { ThemeSettings } from '@/core-services/publishing/publishing_store'
import { churchColors } from './church_colors'

const record = (version: 'draft' | 'published', primary: string | null, dark = '', enabled = true) =>
  ({
    attributes: { version, primary_color: primary, dark_primary_color: dark, theme_enabled: enabled },
  }) as ThemeSettings

const published = record('published', 'red', 'pink')
const draft = record('draft', 'blue')

test.each([
  ['published', 'light', [draft, published], 'red', 'red'],
  ['published', 'dark', [published], 'pink', undefined],
  ['published', 'dark', [record('published', 'red')], 'red', undefined],
  ['published', 'light', [record('published', 'green'), published], 'green', 'green'],
  ['draft', 'light', [published, draft], 'blue', 'blue'],
  ['draft', 'light', [published], 'red', 'red'],
  ['published', 'light', [draft], undefined, undefined],
  ['published', 'dark', [record('published', '', 'pink')], undefined, undefined],
  ['published', 'light', [record('published', 'red', '', false)], undefined, undefined],
] as const)('%s, %s, %j: brand %s, header %s', (mode, themeName, records, brand, headerGradientStart) => {
  const colors = churchColors(records, mode, themeName)
  expect([colors.brand, colors.buttonEnd, colors.headerGradientStart]).toEqual([brand, brand, headerGradientStart])
})
