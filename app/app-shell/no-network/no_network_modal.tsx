import { type ReactNode, useState } from 'react'
import type { AppRoutes } from '@/core-services/app-state/routes'
import { useNavigationState } from '@/core-services/app-state/visit_port'
import { useConnectionInfo } from '@/core-services/live/connection_info'
import { useViewTracking } from '@/core-services/monitoring/use_view_tracking'
import { useGlobalsFor } from '@/core-services/session/globals_context'
import { CoverWindow } from '@/platform/windows/cover_window'
import { ConnectionContext } from './connection_context'
import { useMayBeCovered } from './never_covered'
import { NoNetworkContent } from './no_network_content'

/**
 * They show the codes by which children are picked up, or lead there: what they hold must be at hand without a network
 * too. `NoNetworkLine` tells of it there.
 */
const neverCovered: (keyof AppRoutes)[] = [
  'PreCheckGroupDetail',
  'CheckInGroupDetail',
  'CheckInGroupsIndex',
  'CheckInsHouseholdsList',
  'CheckInsAnnouncement',
  'Checkins',
]

/** Holds the app back until there is a connection. Once the app has started, a lost one only covers it. */
export function NoNetworkModal({ children }: { children: ReactNode }) {
  const { connected, refresh } = useConnectionInfo()
  const { ready } = useGlobalsFor('appLaunch')
  useViewTracking('NoNetworkModal', !connected)

  if (!ready && !connected) return <NoNetworkContent onRefresh={refresh} />
  return (
    <ConnectionContext value={connected}>
      {children}
      {!connected && <LostConnection refresh={refresh} />}
    </ConnectionContext>
  )
}

/** Android's back button takes it away until the connection is lost anew. */
function LostConnection({ refresh }: { refresh: () => void }) {
  const [isPutAway, setIsPutAway] = useState(false)
  const { currentRoute } = useNavigationState()
  const mayBeCovered = useMayBeCovered()

  if (isPutAway || !mayBeCovered || neverCovered.some((name) => name === currentRoute?.name)) return null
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
