import type { ThemeName, Tokens } from 'brindo/theme-context'
import { compareStructural, reaction } from 'mobx'
import { useEffect, useMemo, useState } from 'react'
import type { VexoEvent } from '@/core-services/live/vexo_client'
import {
  PublishingStore,
  type ThemeSettings,
  usePublishingStoreMode,
} from '@/core-services/publishing/publishing_store'
import { churchColors } from './church_colors'

const shownSettings = () =>
  [PublishingStore.publishedThemeSettings, PublishingStore.draftThemeSettings].filter((record) => record !== undefined)

const refetchTheme = ({ data: announced }: VexoEvent) => PublishingStore.loadThemeAndUpdateInstance(announced)

/** The church's colours for this scheme, and what takes over changed ones when the church announces them. */
export function usePublishingStoreTheme(
  themeName: ThemeName,
): [overrides: Partial<Tokens>, refetchTheme: (event: VexoEvent) => Promise<void>] {
  const mode = usePublishingStoreMode()
  const [records, setRecords] = useState(shownSettings)

  useEffect(() => {
    // Other records are another theme, and with it every screen is drawn anew.
    const takeOver = (shown: ThemeSettings[]) =>
      setRecords((known) => (compareStructural(known, shown) ? known : shown))
    return reaction(shownSettings, takeOver, { fireImmediately: true })
  }, [])

  const overrides = useMemo(() => churchColors(records, mode, themeName), [records, mode, themeName])
  return [overrides, refetchTheme]
}
