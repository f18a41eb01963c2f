// A second press comes before its button is drawn as busy, so a reference keeps it out, not the state.
import { useCallback, useRef, useState, useSyncExternalStore } from 'react'
import { sessionGeneration } from '@/core-services/app-state/session_control'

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

const namedWorks = new Set<string>()
const watchers = new Set<() => void>()

function watchWorks(watcher: () => void) {
  watchers.add(watcher)
  return () => void watchers.delete(watcher)
}

/**
 * The same for a work that outlives its screen: whoever comes back finds it running, and can't begin it again. The next
 * person can.
 */
export function useNamedWork(work: string) {
  const name = `${sessionGeneration()} ${work}`
  const isRunning = useSyncExternalStore(watchWorks, () => namedWorks.has(name))
  const run = useCallback(
    async <Result>(work: () => Promise<Result>): Promise<Result | undefined> => {
      if (namedWorks.has(name)) return undefined
      const tellWatchers = () => {
        for (const watcher of watchers) watcher()
      }
      namedWorks.add(name)
      tellWatchers()
      try {
        return await work()
      } finally {
        namedWorks.delete(name)
        tellWatchers()
      }
    },
    [name],
  )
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
