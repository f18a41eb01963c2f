import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { useViewTracking } from '@/core-services/monitoring/use_view_tracking'
import { useGlobalsFor } from '@/core-services/session/globals_context'
import { LoginManager } from '@/core-services/session/login_manager'
import { appIsLocked } from '@/platform/device/app_lock'
import { type AppStateStatus, currentAppState, onAppStateChange } from '@/platform/device/app_state'
import { whenInFront } from '@/platform/device/in_front'
import { CoverWindow } from '@/platform/windows/cover_window'
import { LockScreen } from './lock_screen'
import { LockWatch } from './lock_watch'
import { useBiometrics } from './use_biometrics'

/** How long the signed-in app has been there before its lock may come up. */
const firstPause = 100

/** Locks the signed-in app for whoever wants that: at the beginning, and after a long time away. */
export function BiometricPrompt() {
  const { type, enabled, lastAuthCompletion, authenticate, disable } = useBiometrics()
  const { isInGuestMode } = useGlobalsFor('auth')
  const isLocked = useSyncExternalStore(appIsLocked.listen, appIsLocked.get)
  const [watch] = useState(() => new LockWatch())
  const [isSettled, setIsSettled] = useState(false)
  const visible = isLocked && isSettled

  const lockIfDue = useEffectEvent((appState: AppStateStatus) => {
    if (watch.isDue(appState, lastAuthCompletion)) appIsLocked.set(true)
  })
  const isWanted = enabled && !isInGuestMode
  useEffect(() => {
    if (!isWanted) return
    lockIfDue(currentAppState())
    // At once, and not with the next drawing: links wait for this decision alone.
    return onAppStateChange((appState) => lockIfDue(appState))
  }, [isWanted])

  useEffect(() => {
    const timer = setTimeout(() => setIsSettled(true), firstPause)
    return () => {
      clearTimeout(timer)
      // There is nothing left to lock.
      appIsLocked.set(false)
    }
  }, [])

  const unlock = async () => {
    try {
      await authenticate({ promptMessage: 'Unlock Kirkway' })
      appIsLocked.set(false)
    } catch (error) {
      LogManager.warn('BiometricPrompt', 'Failed to authenticate', { error })
    }
  }
  const askAtOnce = useEffectEvent(unlock)
  useEffect(() => (visible ? whenInFront(() => void askAtOnce()) : undefined), [visible])
  useViewTracking('BiometricPrompt', visible)

  const logInAgain = async () => {
    try {
      // Or the church switcher would open the app to whoever holds the phone.
      await LoginManager.deleteAllSessions()
      await LoginManager.logoutCurrentPerson()
      disable()
    } catch (error) {
      LogManager.error(error, { message: 'The way round the lock by a new login failed' })
    }
  }

  if (!visible) return null
  return (
    <CoverWindow>
      <LockScreen type={type} onUnlock={unlock} onLogInAgain={logInAgain} />
    </CoverWindow>
  )
}
