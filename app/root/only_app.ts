import { useEffect, useState } from 'react'
import { liveValue } from '@/platform/device/live_value'

const isThere = liveValue(false)

/**
 * For larger letters Android draws the app anew, and may take the former one away only then. With it would go what there
 * is once for both, such as the lock and the way for links: so the new one waits.
 */
export function useIsOnlyApp(): boolean {
  const [isOnly, setIsOnly] = useState(() => !isThere.get())
  useEffect(() => {
    if (isOnly) {
      isThere.set(true)
      return () => isThere.set(false)
    }
    const look = () => setIsOnly(!isThere.get())
    look()
    return isThere.listen(look)
  }, [isOnly])
  return isOnly
}
