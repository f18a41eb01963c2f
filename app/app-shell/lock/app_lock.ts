import { useSyncExternalStore } from 'react'
import { appEvents, LOGOUT_EVENT } from '@/core-services/app-state/app_events'
import { liveValue } from '@/platform/device/live_value'

/** The app shows nothing until the phone's owner has been recognised. */
export const appIsLocked = liveValue(false)

export const useAppIsLocked = (): boolean => useSyncExternalStore(appIsLocked.listen, appIsLocked.get)

let waiting: (() => void)[] = []

/** For whatever opens above the whole app, and so above the lock: it comes once the lock is open. */
export function afterUnlock(work: () => void): void {
  if (appIsLocked.get()) waiting.push(work)
  else work()
}

appIsLocked.listen((isLocked) => {
  if (isLocked) return
  const works = waiting
  waiting = []
  for (const work of works) work()
})

// What waited for one person must not open for the next.
appEvents.on(LOGOUT_EVENT, () => {
  waiting = []
})
