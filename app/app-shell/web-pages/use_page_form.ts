import { NavigationRouteContext } from '@react-navigation/native'
import { useContext, useState, useSyncExternalStore } from 'react'
import { liveValue } from '@/platform/device/live_value'
import { useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'
import type { WebViewMessage } from './page_messages'

/** What somebody has typed into a web page, and whether it is on its way. A page that is opened anew is another `view`. */
export function usePageForm(view: number) {
  /** The view whose form is on its way, until what follows it has come. */
  const [sendingView, setSendingView] = useState<number>()
  // Not a state: a busy phone draws that late, and "back" may be pressed before.
  const [typing] = useState(() => liveValue(false))
  const hasTyped = useSyncExternalStore(typing.listen, typing.get)
  useUnsavedChanges(hasTyped)

  function handleMessage(message: WebViewMessage): void {
    if (message.type === 'typing') typing.set(message.hasTyped === true)
    if (message.type === 'formSent') setSendingView(view)
    if (message.type !== 'begun') return
    setSendingView(undefined)
    // A form that another one answers was refused, or goes on there.
    typing.set(sendingView === view && message.hasForm === true)
  }

  const isOnScreen = useContext(NavigationRouteContext) !== undefined
  return { hasTyped, holdsScreen: isOnScreen && hasTyped, isSent: sendingView !== undefined, handleMessage }
}
