import { useSyncExternalStore } from 'react'
import { appEvents, LOGOUT_EVENT } from '@/core-services/app-state/app_events'
import { currentAppState, onAppStateChange } from '@/platform/device/app_state'
import { liveValue } from '@/platform/device/live_value'

/** The app shows nothing until the phone's owner has been recognised. */
export const appIsLocked = liveValue(false)

export const useAppIsLocked = (): boolean => useSyncExternalStore(appIsLocked.listen, appIsLocked.get)

/**
 * True while the app is locked, and while it is away: a link that brings it back comes before the lock knows whether it
 * is due.
 */
export const appIsShut = (): boolean => appIsLocked.get() || ['inactive', 'background'].includes(currentAppState())

let waiting: (() => void)[] = []

/** For whatever comes from outside, or opens above the whole app and so above the lock. */
export function afterUnlock(work: () => void): void {
  if (appIsShut()) waiting.push(work)
  else work()
}

function letIn() {
  if (appIsShut()) return
  const works = waiting
  waiting = []
  for (const work of works) work()
}

appIsLocked.listen(letIn)
// The lock hears of the same change, perhaps later.
onAppStateChange(() => void Promise.resolve().then(letIn))

// What waited for one person must not open for the next.
appEvents.on(LOGOUT_EVENT, () => {
  waiting = []
})
