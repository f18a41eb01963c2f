// A second press comes before its button is drawn as busy, so a reference keeps it out, not the state.
import { useCallback, useRef, useState } from 'react'

/** `run` does nothing, and gives nothing, while an earlier work runs. */
export function useOneAtATime() {
  const isTaken = useRef(false)
  const [isRunning, setIsRunning] = useState(false)
  const run = useCallback(async <Result>(work: () => Promise<Result>): Promise<Result | undefined> => {
    if (isTaken.current) return undefined
    isTaken.current = true
    setIsRunning(true)
    try {
      return await work()
    } finally {
      isTaken.current = false
      setIsRunning(false)
    }
  }, [])
  return { isRunning, run }
}
