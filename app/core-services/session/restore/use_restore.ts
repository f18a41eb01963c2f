import { useEffect, useEffectEvent, useState } from 'react'
import { whenWorthTrying } from '../../requests/when_worth_trying'
import type { EarlyRestore } from './early_restore'
import { loadPreviousSessionIfExists } from './previous_session'

/** Restores the session of the app's last run, during an outage as often as it takes. True once that is over. */
export function useRestore(early: EarlyRestore | undefined, onNobodyThere: () => void): boolean {
  const [isOver, setIsOver] = useState(early?.isRestored ?? false)
  const [failures, setFailures] = useState(0)
  const end = useEffectEvent((goesOn: boolean) => {
    if (!goesOn) onNobodyThere()
    setIsOver(true)
  })
  useEffect(() => {
    let stop = () => {}
    const tryAgainLater = () => {
      stop = whenWorthTrying(failures + 1, () => setFailures(failures + 1))
    }
    let isCurrent = true
    const outcome = early && failures === 0 ? early.finish() : loadPreviousSessionIfExists()
    outcome.then(
      (goesOn) => isCurrent && end(goesOn),
      () => isCurrent && tryAgainLater(),
    )
    return () => {
      isCurrent = false
      stop()
    }
  }, [early, failures])
  return isOver
}
