import { useEffect, useEffectEvent, useState } from 'react'
import { persistentWork } from '../../requests/persistent_work'
import { earlyRestore } from './early_restore'
import { loadPreviousSessionIfExists } from './previous_session'

/** Restores the session of the app's last run, during an outage as often as it takes. True once that is over. */
export function useRestore(onNobodyThere: () => void): boolean {
  const [isOver, setIsOver] = useState(earlyRestore()?.isRestored ?? false)
  const end = useEffectEvent((goesOn: boolean) => {
    if (!goesOn) onNobodyThere()
    setIsOver(true)
  })
  useEffect(() => {
    const restoring = persistentWork(async () => end(await (earlyRestore()?.finish() ?? loadPreviousSessionIfExists())))
    restoring.run()
    return restoring.stop
  }, [])
  return isOver
}
