import { useRef } from 'react'

/** For a write that tells of its own failure. A second press comes before its button is drawn as disabled. */
export function useSingleFlight(write: () => Promise<unknown>): () => void {
  const isRunning = useRef(false)
  return () => {
    if (isRunning.current) return
    isRunning.current = true
    const end = () => {
      isRunning.current = false
    }
    write().then(end, end)
  }
}
