import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react'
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

/** The same for a card that may go as a whole with what its press brings about: then the next control gets the focus. */
export function usePassedFocus(isBusy: boolean) {
  const kept = useKeptFocus(isBusy)
  const holdsFocus = () => !!(kept.ref.current as HTMLElement | null)?.contains(document.activeElement)
  // The button has lost it, or is about to: so an alert gives it back to the card.
  const keep = useEffectEvent(() => {
    if (holdsFocus() || document.activeElement === document.body) kept.ref.current?.focus()
  })
  const passOn = useEffectEvent(() => {
    if (holdsFocus()) controlBehind(kept.ref.current as unknown as Node)?.focus()
  })
  useLayoutEffect(() => {
    if (isBusy) keep()
  }, [isBusy])
  // Before the card is taken from the page.
  useLayoutEffect(() => () => passOn(), [])
  return kept
}

const controlBehind = (card: Node) =>
  [...document.querySelectorAll<HTMLElement>('button:enabled, [tabindex="0"]')].find(
    (control) => card.compareDocumentPosition(control) === Node.DOCUMENT_POSITION_FOLLOWING,
  )
