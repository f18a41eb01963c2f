import { useEffect } from 'react'
import { navigationRef } from '@/core-services/app-state/visit_port'
import { useGlobalsFor, useSetGlobalFor } from '@/core-services/session/globals_context'
import { OverlayView } from '@/ui-foundation/overlay_view'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'

/** Stands until the app knows its first screen. The launch is over when it goes. */
export function InitialScreen() {
  const { ready } = useGlobalsFor('appLaunch')
  const setReady = useSetGlobalFor('appLaunch', 'ready')
  useEffect(
    () => () => {
      // Without its container the whole launch was broken off, by a lost connection, and begins anew.
      if (navigationRef.current) setReady(true)
    },
    [setReady],
  )
  return (
    // While the app is launched a loader lies over it. After a sign-in none does.
    <OverlayView isVisible={ready}>
      <SetSystemBarsStyles scenario="light" />
    </OverlayView>
  )
}
