import ThemeContext, { themeDark, themeLight } from 'brindo/theme-context'
import { type ReactNode, useContext, useEffect, useMemo } from 'react'
import { publishingChannel } from '@/core-services/live/publishing_channels'
import { useVexoWithPrefetchedToken } from '@/core-services/live/use_vexo'
import type { VexoEvent } from '@/core-services/live/vexo_client'
import { VexoContext } from '@/core-services/live/vexo_context'
import { useCurrentOrganization } from '@/core-services/session/session_context'
import { drawnTheme } from '@/platform/windows/drawn_theme'
import { usePublishingStoreTheme } from './publishing_store_theme'
import { useThemeChoice } from './theme_choice'

/** Light or dark as the person has chosen, in the colours of the church. */
export function ThemeProvider({ children }: { children: ReactNode }) {
  const { name, selected, colorScheme, setUserPreference } = useThemeChoice()
  const [overrides, refetchTheme] = usePublishingStoreTheme(name)
  const { publishingVexoToken } = useContext(VexoContext)
  const theme = useMemo(
    () => ({
      ...(name === 'dark' ? themeDark : themeLight),
      ...overrides,
      name,
      selected,
      colorScheme,
      setUserPreference,
    }),
    [name, overrides, selected, colorScheme, setUserPreference],
  )
  useEffect(() => {
    drawnTheme.current = theme
    return () => {
      drawnTheme.current = themeLight
    }
  }, [theme])
  return (
    <ThemeContext value={theme}>
      {children}
      {publishingVexoToken && (
        <KeepThemeUpToDate publishingVexoToken={publishingVexoToken} refetchTheme={refetchTheme} />
      )}
    </ThemeContext>
  )
}

interface KeepThemeUpToDateProps {
  publishingVexoToken: string
  refetchTheme: (event: VexoEvent) => void
}

export function KeepThemeUpToDate({ publishingVexoToken, refetchTheme }: KeepThemeUpToDateProps) {
  const { id: organizationId } = useCurrentOrganization()
  useVexoWithPrefetchedToken(
    publishingVexoToken,
    organizationId && publishingChannel(organizationId, 'theme_settings'),
    'publishing.kirkway.v2.events.theme_settings.created',
    refetchTheme,
  )
  return null
}
