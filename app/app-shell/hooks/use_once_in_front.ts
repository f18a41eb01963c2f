import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef } from 'react'

/**
 * Runs once in a screen's life: when it is due and the screen is in front. For alerts and steps back, which from a
 * screen behind another one would hit the wrong screen.
 */
export function useOnceInFront(isDue: boolean, action: () => void): void {
  const isInFront = useIsFocused()
  const hasRun = useRef(false)
  const run = useEffectEvent(action)
  useEffect(() => {
    if (!isDue || !isInFront || hasRun.current) return
    hasRun.current = true
    run()
  }, [isDue, isInFront])
}
