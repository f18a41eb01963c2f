import { useEffect, useRef } from 'react'
import type { HostInstance } from 'react-native'

/**
 * For the view around a button that makes way for what its press brings about. With the button the focus would go, and
 * the keyboard and screen readers would begin at the top of the page again.
 */
export function useKeptFocus(isBusy: boolean) {
  const view = useRef<HostInstance>(null)
  const wasBusy = useRef(isBusy)
  useEffect(() => {
    const isOver = wasBusy.current && !isBusy
    wasBusy.current = isBusy
    if (isOver && document.activeElement === document.body) view.current?.focus()
  }, [isBusy])
  return { ref: view, tabIndex: -1 } as const
}
