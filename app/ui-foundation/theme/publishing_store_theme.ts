import type { ThemeName, Tokens } from 'brindo/theme-context'
import { compareStructural, reaction } from 'mobx'
import { useCallback, useEffect, useMemo, useState } from 'react'
import { sessionGeneration } from '@/core-services/app-state/session_control'
import type { VexoEvent } from '@/core-services/live/vexo_client'
import {
  PublishingStore,
  type ThemeSettings,
  usePublishingStoreMode,
} from '@/core-services/publishing/publishing_store'
import { recordAddress } from '@/core-services/requests/record_address'
import { Request } from '@/core-services/signed-requests/request'
import { churchColors } from './church_colors'

const bootedSettings = () =>
  [PublishingStore.publishedThemeSettings, PublishingStore.draftThemeSettings].filter((record) => record !== undefined)

/** The church's colours for this scheme, and what takes over changed ones when the church announces them. */
export function usePublishingStoreTheme(
  themeName: ThemeName,
): [overrides: Partial<Tokens>, refetchTheme: (event: VexoEvent) => Promise<void>] {
  const mode = usePublishingStoreMode()
  const [records, setRecords] = useState(bootedSettings)

  useEffect(() => {
    // Other records are another theme, and with it every screen is drawn anew.
    const takeOver = (booted: ThemeSettings[]) =>
      setRecords((known) => (compareStructural(known, booted) ? known : booted))
    return reaction(bootedSettings, takeOver, { fireImmediately: true })
  }, [])

  const refetchTheme = useCallback(async ({ data: announced }: VexoEvent) => {
    const session = sessionGeneration()
    try {
      const { data: changed }: { data: ThemeSettings } = await Request.get(recordAddress(announced.data))
      if (session !== sessionGeneration()) return
      setRecords((known) => [changed, ...known.filter(({ id }) => id !== changed.id)])
    } catch {
      // The colours stay as they are until the next boot.
    }
  }, [])

  const overrides = useMemo(() => churchColors(records, mode, themeName), [records, mode, themeName])
  return [overrides, refetchTheme]
}
