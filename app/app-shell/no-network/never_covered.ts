import { useEffect, useSyncExternalStore } from 'react'
import type { AppRoutes } from '@/core-services/app-state/routes'
import { useNavigationState } from '@/core-services/app-state/visit_port'
import { liveValue } from '@/platform/device/live_value'

/**
 * They show the codes by which children are picked up, or lead there: what they hold must be at hand without a network
 * too. `NoNetworkLine` tells of it there.
 */
const uncoveredScreens: (keyof AppRoutes)[] = [
  'PreCheckGroupDetail',
  'CheckInGroupDetail',
  'CheckInGroupsIndex',
  'CheckInsHouseholdsList',
  'CheckInsAnnouncement',
  'Checkins',
]

/** How many parts that are needed without a network stand above the screens. */
const uncoveredParts = liveValue(0)

/** As long as its caller is there, a lost connection covers no screen. The caller shows the `NoNetworkLine`. */
export function useNeverCovered(): void {
  useEffect(() => {
    uncoveredParts.set(uncoveredParts.get() + 1)
    return () => uncoveredParts.set(uncoveredParts.get() - 1)
  }, [])
}

export function useMayBeCovered(): boolean {
  const { currentRoute } = useNavigationState()
  const parts = useSyncExternalStore(uncoveredParts.listen, uncoveredParts.get)
  return parts === 0 && !uncoveredScreens.some((name) => name === currentRoute?.name)
}
