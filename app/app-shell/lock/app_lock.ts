import { useSyncExternalStore } from 'react'
import { createWaitingWork } from '@/core-services/app-state/waiting_work'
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

const waiting = createWaitingWork(() => !appIsShut())

/** For whatever comes from outside, or opens above the whole app and so above the lock. */
export const afterUnlock = waiting.add

appIsLocked.listen(waiting.begin)
// The lock hears of the same change, perhaps later.
onAppStateChange(() => void Promise.resolve().then(waiting.begin))
