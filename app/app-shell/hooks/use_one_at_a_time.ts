// A second press comes before its button is drawn as busy, so a reference keeps it out, not the state.
import { useCallback, useRef, useState } from 'react'

/**
 * `run` does nothing, and gives nothing, while an earlier work runs. After `stopWaiting` the next may begin, and the work
 * learns that nobody wants its outcome any more.
 */
export function useOneAtATime() {
  const running = useRef<object>(undefined)
  const [isRunning, setIsRunning] = useState(false)
  const stopWaiting = useCallback(() => {
    running.current = undefined
    setIsRunning(false)
  }, [])
  const run = useCallback(
    async <Result>(work: (isWanted: () => boolean) => Promise<Result>): Promise<Result | undefined> => {
      if (running.current) return undefined
      const own = {}
      running.current = own
      setIsRunning(true)
      const isWanted = () => running.current === own
      try {
        return await work(isWanted)
      } finally {
        if (isWanted()) stopWaiting()
      }
    },
    [stopWaiting],
  )
  return { isRunning, run, stopWaiting }
}
