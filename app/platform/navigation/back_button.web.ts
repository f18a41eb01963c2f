import { useEffect } from 'react'
import { offerToTests } from '../testing/test_object'
import { closeTopWindow } from '../windows/browser_windows'

const handlers: Array<() => boolean> = []

/** The handler that came last is asked first; the one that returns true ends it. Returns the function that removes it. */
export function onBackButton(handler: () => boolean): () => void {
  const entry = () => handler()
  handlers.push(entry)
  return () => {
    const index = handlers.indexOf(entry)
    if (index >= 0) handlers.splice(index, 1)
  }
}

/** `onBackButton` for as long as the component is shown. */
export const useBackButton = (handler: () => boolean) => useEffect(() => onBackButton(handler), [handler])

/** On a phone the window on top gets the button first: an alert, then a modal, then the app. */
function pressBack(): boolean {
  const dialog = [...document.querySelectorAll('dialog[open]')].at(-1)
  if (dialog) {
    dialog.dispatchEvent(new Event('cancel', { cancelable: true }))
    return true
  }
  return closeTopWindow() || [...handlers].reverse().some((handler) => handler() === true)
}

offerToTests({ pressBack })
