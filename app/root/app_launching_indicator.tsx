import { useTheme } from 'brindo'
import { type ReactNode, useEffect } from 'react'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { useGlobalsFor } from '@/core-services/session/globals_context'
import { OverlayView } from '@/ui-foundation/overlay_view'

const launchTime = Date.now()

/** Lies over the app until it has its first screen. What lies below is drawn and loaded meanwhile. */
export function AppLaunchingIndicator({ children }: { children?: ReactNode }) {
  const { ready } = useGlobalsFor('appLaunch')
  const { surface2 } = useTheme()
  useEffect(() => {
    if (ready) LogManager.debug('startup', 'App launched', { milliseconds: Date.now() - launchTime })
  }, [ready])
  return (
    <OverlayView isVisible={!ready} overlayStyle={{ backgroundColor: surface2 }}>
      {children}
    </OverlayView>
  )
}
