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

/** One try at a time. After one that has succeeded it stays busy: the sheet or screen is about to close. */
export function useSubmit<Given extends unknown[]>(
  attempt: (...given: Given) => Promise<boolean>,
  onSuccess?: () => void,
) {
  const isTaken = useRef(false)
  const [isBusy, setIsBusy] = useState(false)

  async function submit(...given: Given): Promise<void> {
    if (isTaken.current) return
    isTaken.current = true
    setIsBusy(true)
    if (await attempt(...given)) return onSuccess?.()
    isTaken.current = false
    setIsBusy(false)
  }
  return { isBusy, submit }
}
