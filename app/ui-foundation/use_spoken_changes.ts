import { useEffect, useRef } from 'react'
import { announce } from '@/platform/device/announce'

/** So long a text has to stay: of an amount that is being typed only the last one is said. */
const PAUSE = 700

/** Says what has changed on the screen by itself, or away from what has the focus. An empty text says nothing. */
export function useSpokenChanges(text: string): void {
  const known = useRef(text)
  useEffect(() => {
    if (text === known.current) return undefined
    const timer = setTimeout(() => {
      known.current = text
      if (text) announce(text)
    }, PAUSE)
    return () => clearTimeout(timer)
  }, [text])
}
