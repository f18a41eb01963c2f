import { useEffect, useSyncExternalStore } from 'react'
import { liveValue } from '@/platform/device/live_value'

const neverCovered = liveValue(0)

/** As long as its caller is there, a lost connection covers no screen. `NoNetworkLine` tells of it there. */
export function useNeverCovered(): void {
  useEffect(() => {
    neverCovered.set(neverCovered.get() + 1)
    return () => neverCovered.set(neverCovered.get() - 1)
  }, [])
}

export const useMayBeCovered = (): boolean => useSyncExternalStore(neverCovered.listen, () => neverCovered.get() === 0)
