import { useMemo } from 'react'

/** Whether a period is running, and what begins one. Both can be asked at any time, not only while drawing. */
export function useDebounceTimer(period = 300): readonly [isRunning: () => boolean, start: () => void] {
  return useMemo(() => {
    let end = 0
    const start = () => {
      end = performance.now() + period
    }
    return [() => performance.now() < end, start]
  }, [period])
}
