import { useEffect, useEffectEvent } from 'react'
import { whenWorthTrying } from '@/core-services/requests/when_worth_trying'
import { onAppStateChange } from '@/platform/device/app_state'

/** Reads by itself when the person comes back to the app, and again after so many failures that may pass. */
export function useRereading(failures: number, read: () => unknown): void {
  const readAgain = useEffectEvent(read)
  useEffect(() => {
    if (failures > 0) return whenWorthTrying(failures, () => readAgain())
    return onAppStateChange((state) => state === 'active' && readAgain())
  }, [failures])
}
