import { LogManager } from '@/core-services/monitoring/log_manager'
import type { AppStateStatus } from '@/platform/device/app_state'

const awayThreshold = 300_000
/** The system's own question puts the app aside for a moment. */
const unlockGrace = 5000

/** By a clock that was set back meanwhile no time counts as short. */
const isWithin = (duration: number, limit: number) => duration >= 0 && duration <= limit

/** Knows when the phone's owner has to be recognised: at the beginning, and after a long time away. */
export class LockWatch {
  private hasBegun = false
  private leftAt: number | undefined

  /** To be told of every change of the app's state. */
  isDue(appState: AppStateStatus, lastUnlock: number, now = Date.now()): boolean {
    const timeAway = now - (this.leftAt ?? now)
    const isBack = appState === 'active' && !isWithin(timeAway, awayThreshold)
    const isDue = (isBack || !this.hasBegun) && !isWithin(now - lastUnlock, unlockGrace)
    this.hasBegun = true
    this.leftAt = appState === 'active' ? undefined : (this.leftAt ?? now)
    if (isDue && isBack) {
      LogManager.debug('BiometricPrompt', 'Prompting for biometric authentication', { timeAway })
    }
    return isDue
  }
}
