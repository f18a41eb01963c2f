import { createWaitingWork } from '@/core-services/app-state/waiting_work'
import { appIsShut, onAppShutOrOpened } from '@/platform/device/app_lock'

const waiting = createWaitingWork(() => !appIsShut())

/** For whatever comes from outside, or opens above the whole app and so above the lock. */
export const afterUnlock = waiting.add

onAppShutOrOpened(waiting.begin)
