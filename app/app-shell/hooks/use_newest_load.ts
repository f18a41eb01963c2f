import { useCallback, useEffect, useRef } from 'react'

/** Call it when a load begins. What it gives tells whether that load is still the newest of a screen that is there. */
export function useNewestLoad(): () => () => boolean {
  const newest = useRef<object>(undefined)
  useEffect(
    () => () => {
      newest.current = undefined
    },
    [],
  )
  return useCallback(() => {
    const load = {}
    newest.current = load
    return () => newest.current === load
  }, [])
}
