import { useEffect, useEffectEvent, useRef } from 'react'
import { openSignInScreen } from '@/app-shell/visits/sign_in_screens'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { useSetGlobalFor } from '@/core-services/session/globals_context'
import { LoginManager } from '@/core-services/session/login_manager'
import { Alert } from '@/platform/windows/alert'
import { OverlayView } from '@/ui-foundation/overlay_view'
import type { SignInScreenProps } from '../sign_in_routes'
import { useImpersonateAuthentication } from './use_impersonate_authentication'

/** Signs an administrator in as somebody else, by the link that they have opened. */
export function Impersonate({ route }: SignInScreenProps<'Impersonate'>) {
  const impersonate = useImpersonateAuthentication(route.params)
  const setForceLogin = useSetGlobalFor('auth', 'forceLogin')
  const hasStarted = useRef(false)

  const leave = async () => {
    await LoginManager.logoutCurrentPerson()
    LogManager.warn('session', 'Logged out from failed impersonation')
    openSignInScreen('LoggedOut', {})
  }

  const begin = useEffectEvent(async () => {
    // The link works only once.
    if (hasStarted.current) return
    hasStarted.current = true
    try {
      await impersonate()
    } catch (error) {
      const { message } = error as Error
      Alert.alert(
        'Oops!',
        `Unable to impersonate. Please try again. (${message || 'unknown error'})`,
        [{ text: 'OK', onPress: () => void leave() }],
        { cancelable: false },
      )
    }
    setForceLogin(false)
  })
  useEffect(() => void begin(), [])

  return <OverlayView isVisible />
}
