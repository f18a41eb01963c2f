import { useEffect, useState } from 'react'

/** Whether so many milliseconds have passed, since the component came or its waiting began. It then stays so. */
export function useHasPassed(time: number, isWaiting = true): boolean {
  const [hasPassed, setHasPassed] = useState(false)
  useEffect(() => {
    if (!isWaiting) return undefined
    const timer = setTimeout(() => setHasPassed(true), time)
    return () => clearTimeout(timer)
  }, [time, isWaiting])
  return hasPassed
}
