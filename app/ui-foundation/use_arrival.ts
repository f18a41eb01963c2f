import { useLayoutEffect } from 'react'
import { pageChanged } from '@/platform/gestures/second_taps'

/** For what covers or moves the page while it is there: a second tap must not meet it, nor what comes in its place. */
export function useArrival(isThere = true): void {
  useLayoutEffect(() => {
    if (!isThere) return undefined
    pageChanged()
    return pageChanged
  }, [isThere])
}

/** Beside what waits for something: it comes together with that. */
export function Arrival() {
  useArrival()
  return null
}
