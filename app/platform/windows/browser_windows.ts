// Which window of a browser hears Escape and the back button. The toolkit learns only some drawings later which one
// lies on top: a quick press would close the window below, or the screen.
import { useEffectEvent, useInsertionEffect } from 'react'

const closers: (() => void)[] = []

/** Asks the window on top to close. False when none is open. */
export function closeTopWindow(): boolean {
  const close = closers.at(-1)
  close?.()
  return !!close
}

function closeOnEscape(event: KeyboardEvent) {
  if (event.key === 'Escape' && closeTopWindow()) event.stopPropagation()
}

export function useOpenWindow(isOpen: boolean, onRequestClose: () => void): void {
  const requestClose = useEffectEvent(onRequestClose)
  // As early as a layout effect, but it keeps its place while a waiting boundary hides the window.
  useInsertionEffect(() => {
    if (!isOpen) return undefined
    const close = () => requestClose()
    closers.push(close)
    // The same listener is only ever added once.
    globalThis.document?.addEventListener('keyup', closeOnEscape)
    return () => void closers.splice(closers.indexOf(close), 1)
  }, [isOpen])
}
