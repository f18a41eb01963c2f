import { currentAppState, onAppStateChange } from '@/platform/device/app_state'

/** Whether the app was put away, which ends the pause. */
const isPutAwayWithin = (milliseconds: number): Promise<boolean> =>
  new Promise((resolve) => {
    const end = (isAway: boolean) => {
      clearTimeout(timer)
      stopListening()
      resolve(isAway)
    }
    const timer = setTimeout(end, milliseconds, false)
    const stopListening = onAppStateChange((state) => state === 'background' && end(true))
    if (currentAppState() === 'background') end(true)
  })

/**
 * Tries again after a pause. Behind its lock Android holds all timers until the app is in front again: when the app is
 * put away, one more try goes out at once.
 */
export async function tryAfterPause<Result>(milliseconds: number, send: () => Promise<Result>): Promise<Result> {
  if (await isPutAwayWithin(milliseconds)) {
    try {
      return await send()
    } catch {}
    await new Promise((resolve) => setTimeout(resolve, milliseconds))
  }
  return send()
}
