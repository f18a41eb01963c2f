import { useLayoutEffect, useState, useSyncExternalStore } from 'react'
import { liveValue } from '../device/live_value'
import { dismissKeyboard } from '../gestures/keyboard'
import { pageChanged } from '../gestures/second_taps'

const covers = liveValue(0)
export const isCovered = () => covers.get() > 0

/** For a window that hides the whole app while it is there. */
export function useCoverOfApp(): void {
  useLayoutEffect(() => {
    // It would lie above the window.
    dismissKeyboard()
    covers.set(covers.get() + 1)
    return () => {
      covers.set(covers.get() - 1)
      // Nor is a second tap on its button for the app below.
      pageChanged()
    }
  }, [])
}

/**
 * Whether a window that is wanted may be open. Phones show the latest one on top, so none comes while the app is
 * covered. One that was open before stays, with all that was typed in it.
 */
export function useOpenBelowCovers(isWanted: boolean): boolean {
  const mustWait = useSyncExternalStore(covers.listen, isCovered)
  const [isOpen, setIsOpen] = useState(isWanted && !mustWait)
  const isAllowed = isWanted && (isOpen || !mustWait)
  if (isAllowed !== isOpen) setIsOpen(isAllowed)
  return isAllowed
}
