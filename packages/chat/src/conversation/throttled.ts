import { useRef } from 'react'

/** Calls within the pause after one that went through are dropped, not delayed. */
export function useThrottled(pause: number, action: () => void): () => void {
  const lastTime = useRef(0)
  return () => {
    if (Date.now() - lastTime.current < pause) return
    lastTime.current = Date.now()
    action()
  }
}
