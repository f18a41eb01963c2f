import { currentAppState, onAppStateChange } from '@/platform/device/app_state'

/**
 * Waits before a request is repeated, and answers whether the app was put away: that ends the pause, since behind its lock
 * Android holds all timers until the app is in front again. One more try goes out before that.
 */
export const isPutAwayWithin = (milliseconds: number): Promise<boolean> =>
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

export const pause = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds))
