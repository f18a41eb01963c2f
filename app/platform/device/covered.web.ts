import { useLayoutEffect, useRef } from 'react'
import type { HostInstance } from 'react-native'

/** Keyboards don't go there either. In the end the focus is back where it was, unless something else has taken it. */
export function useCovered(isCovered: boolean) {
  const view = useRef<HostInstance>(null)
  const focusedBefore = useRef<HTMLElement>(undefined)
  useLayoutEffect(() => {
    const place = view.current as unknown as HTMLElement
    const { activeElement } = document
    place.inert = isCovered
    if (isCovered) {
      const isInside = activeElement instanceof HTMLElement && place.contains(activeElement)
      focusedBefore.current = isInside ? activeElement : activeElement === document.body ? undefined : place
      return
    }
    const isLost = () => document.activeElement?.contains(place)
    const giveBack = () => isLost() && focusedBefore.current?.focus({ preventScroll: true })
    const alert = document.querySelector('dialog[open]')
    if (alert) alert.addEventListener('close', giveBack)
    else giveBack()
  }, [isCovered])
  return { ref: view, tabIndex: -1 } as const
}
