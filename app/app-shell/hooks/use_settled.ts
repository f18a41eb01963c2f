import { useEffect, useMemo, useState } from 'react'

/** By then no finger means what stood there before, and a window that was told to go has gone. */
const MOMENT = 700

/**
 * Whether `value` has stood for a moment. For what can't be undone and comes to lie under the finger: the second of two
 * quick taps must not set it off.
 */
export function useSettled(value: unknown): boolean {
  // Another one after each change, also back to a former value.
  const state = useMemo(() => ({ value }), [value])
  const [settled, setSettled] = useState<object>()
  useEffect(() => {
    const timer = setTimeout(() => setSettled(state), MOMENT)
    return () => clearTimeout(timer)
  }, [state])
  return settled === state
}
