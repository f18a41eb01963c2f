import { reaction } from 'mobx'
import { useCallback, useSyncExternalStore } from 'react'

/** One value of what is being edited. Only its readers are drawn again, so a keystroke draws its own row. */
export function useDraft<Value>(read: () => Value): Value {
  const subscribe = useCallback((onChange: () => void) => reaction(read, onChange), [read])
  return useSyncExternalStore(subscribe, read)
}
