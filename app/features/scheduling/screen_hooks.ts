import { useCallback, useRef, useState } from 'react'
import { useNavigation } from '@/core-services/app-state/routes'
import { churchZone } from '@/date-formatting/zoned_time'

/** The phone's, for a church that names none. A change of church builds the screens anew. */
export const useCurrentOrganizationTimeZone = churchZone

/** One write at a time, also when a second press comes before the overlay is drawn: that one gives nothing. */
export function useProcessing() {
  const [processing, setProcessing] = useState(false)
  const isRunning = useRef(false)
  const process = useCallback(async <Result>(write: () => Promise<Result>): Promise<Result | undefined> => {
    if (isRunning.current) return undefined
    isRunning.current = true
    setProcessing(true)
    try {
      return await write()
    } finally {
      isRunning.current = false
      setProcessing(false)
    }
  }, [])
  return { processing, process }
}

/** Goes back only while this screen is on top: a late answer or a second alert must not close another one. */
export function useLeaveScreen(): () => void {
  const navigation = useNavigation()
  return useCallback(() => {
    if (navigation.isFocused() && navigation.canGoBack()) navigation.goBack()
  }, [navigation])
}
