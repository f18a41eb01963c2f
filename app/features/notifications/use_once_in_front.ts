import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef } from 'react'

/** For alerts and steps back: from a screen behind another one they would hit the wrong screen. */
export function useOnceInFront(work: () => void): void {
  const isFocused = useIsFocused()
  const isDone = useRef(false)
  const run = useEffectEvent(work)
  useEffect(() => {
    if (!isFocused || isDone.current) return
    isDone.current = true
    run()
  }, [isFocused])
}
