import { currentAppState, onAppStateChange } from './app_state'
import { liveValue } from './live_value'

/** The app shows nothing until the phone's owner has been recognised. */
export const appIsLocked = liveValue(false)

/**
 * True while the app is locked, and while it is away: what comes with its return comes before the lock knows whether it
 * is due.
 */
export const appIsShut = (): boolean => appIsLocked.get() || ['inactive', 'background'].includes(currentAppState())

/** Tells whenever that may have changed. */
export function onAppShutOrOpened(listener: () => void): void {
  appIsLocked.listen(listener)
  // The lock hears of the same change, perhaps later.
  onAppStateChange(() => void Promise.resolve().then(listener))
}
