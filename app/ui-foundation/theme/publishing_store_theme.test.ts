import { PublishingStore, type ThemeSettings } from '@/core-services/publishing/publishing_store'
import { drawHook } from '@/core-services/testing/draw_hook'
import { until } from '@/core-services/testing/until'
import { usePublishingStoreTheme } from './publishing_store_theme'

function bootWith(primary_color: string): void {
  const attributes = { version: 'published', primary_color, dark_primary_color: null, theme_enabled: true }
  PublishingStore.publishedThemeSettings = { type: 'ThemeSettings', id: '1', attributes } as ThemeSettings
}

test('a boot brings another theme only when the colours are others', async () => {
  bootWith('red')
  const theme = drawHook(() => usePublishingStoreTheme('light')[0])
  await until(() => theme.value)
  bootWith('red')
  await new Promise((resolve) => setTimeout(resolve, 20))
  bootWith('blue')
  await until(() => theme.value?.brand === 'blue')
  expect([...new Set(theme.values)].map(({ brand }) => brand)).toEqual(['red', 'blue'])
  theme.close()
})
