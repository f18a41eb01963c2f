import { type ReactNode, useEffect, useState } from 'react'
import { useConnectionInfo } from '@/core-services/live/connection_info'
import { useViewTracking } from '@/core-services/monitoring/use_view_tracking'
import { useGlobalsFor } from '@/core-services/session/globals_context'
import { dismissKeyboard } from '@/platform/gestures/keyboard'
import { CoverWindow } from '@/platform/windows/cover_window'
import { NoNetworkContent } from './no_network_content'

/** Holds the app back until there is a connection. Once the app has started, a lost one only covers it. */
export function NoNetworkModal({ children }: { children: ReactNode }) {
  const { connected, refresh } = useConnectionInfo()
  const { ready } = useGlobalsFor('appLaunch')
  useViewTracking('NoNetworkModal', !connected)

  if (!ready && !connected) return <NoNetworkContent onRefresh={refresh} />
  return (
    <>
      {children}
      {!connected && <LostConnection refresh={refresh} />}
    </>
  )
}

/** Android's back button takes it away until the connection is lost anew. */
function LostConnection({ refresh }: { refresh: () => void }) {
  const [isPutAway, setIsPutAway] = useState(false)
  useEffect(dismissKeyboard, [])

  if (isPutAway) return null
  const putAway = () => {
    setIsPutAway(true)
    refresh()
  }
  return (
    <CoverWindow onBackButton={putAway}>
      <NoNetworkContent onRefresh={refresh} />
    </CoverWindow>
  )
}
