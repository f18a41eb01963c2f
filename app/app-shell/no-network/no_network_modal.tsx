import { type ReactNode, useState } from 'react'
import { useConnectionInfo } from '@/core-services/live/connection_info'
import { useServerStatus } from '@/core-services/live/server_info'
import { useViewTracking } from '@/core-services/monitoring/use_view_tracking'
import { useGlobalsFor } from '@/core-services/session/globals_context'
import { CoverWindow } from '@/platform/windows/cover_window'
import { ConnectionContext } from './connection_context'
import { useMayBeCovered } from './never_covered'
import { NoNetworkContent } from './no_network_content'

/** Holds the app back until there is a connection. Once the app has started, a lost one only covers it. */
export function NoNetworkModal({ children }: { children: ReactNode }) {
  const { connected, refresh } = useConnectionInfo()
  const { ready } = useGlobalsFor('appLaunch')
  const isDown = useServerStatus() === 'maintenance'
  useViewTracking('NoNetworkModal', !connected)

  if (!ready && !connected) return <NoNetworkContent onRefresh={refresh} />
  return (
    <ConnectionContext value={connected}>
      {children}
      {/* The health check fails then, too, and the notice of that tells why. */}
      {!connected && !isDown && <LostConnection refresh={refresh} />}
    </ConnectionContext>
  )
}

/** Android's back button takes it away until the connection is lost anew. */
function LostConnection({ refresh }: { refresh: () => void }) {
  const [isPutAway, setIsPutAway] = useState(false)
  const mayBeCovered = useMayBeCovered()

  if (isPutAway || !mayBeCovered) return null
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
