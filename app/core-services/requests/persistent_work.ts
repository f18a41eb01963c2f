import { useEffect, useRef, useState } from 'react'
import { onAppStateChange } from '@/platform/device/app_state'
import { growingPause } from './growing_pause'
import { isRefusal } from './passing_failure'
import { whenWorthTrying } from './when_worth_trying'

/**
 * A work that is done again after each failure but a refusal, once that is worth while. `restraint` is how many failures
 * count from the beginning: with more of them the pauses are longer.
 */
export function persistentWork(work: () => Promise<unknown>, restraint = 0) {
  let failures = restraint
  let stops = 0
  let stopWaiting: (() => void) | undefined

  const callOff = () => {
    stopWaiting?.()
    stopWaiting = undefined
  }

  /** Also for who has met a failure elsewhere. All who ask while it waits share one run. */
  const runLater = (pause?: number) => {
    if (stopWaiting) return
    failures += 1
    stopWaiting = whenWorthTrying(pause ?? growingPause(failures), run)
  }

  async function run(): Promise<void> {
    callOff()
    const stopsBefore = stops
    try {
      await work()
      failures = restraint
    } catch (error) {
      if (stops === stopsBefore && !isRefusal(error)) runLater()
    }
  }

  /** Work that is on its way comes to its end, and is not repeated. */
  const stop = () => {
    stops += 1
    callOff()
  }

  return { run, runLater, stop }
}

/** The same for a component: also whenever the person comes back to the app. */
export function usePersistentWork(work: () => Promise<unknown>) {
  const latest = useRef(work)
  latest.current = work
  const [persistent] = useState(() => persistentWork(() => latest.current()))
  useEffect(() => {
    const stopListening = onAppStateChange((state) => state === 'active' && persistent.run())
    return () => {
      stopListening()
      persistent.stop()
    }
  }, [persistent])
  return persistent
}
