import { useRef, useState } from 'react'
import { alertFailure } from './failure_alerts'

/** A write that a second press doesn't send again, and whose failure is told. */
export function useSingleWrite(write: () => Promise<void>) {
  const isSent = useRef(false)
  const [isRunning, setIsRunning] = useState(false)
  const run = async () => {
    if (isSent.current) return
    isSent.current = true
    setIsRunning(true)
    await write().catch(alertFailure)
    isSent.current = false
    setIsRunning(false)
  }
  return { run, isRunning }
}
