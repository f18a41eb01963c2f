import { useContext, useEffect, useEffectEvent, useRef } from 'react'
import { openSignInScreen } from '@/app-shell/visits/sign_in_screens'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { GlobalsContext } from '@/core-services/session/globals_context'
import { LoginManager } from '@/core-services/session/login_manager'
import { PersonStore } from '@/core-services/session/person_store'
import { Alert } from '@/platform/windows/alert'
import { OverlayView } from '@/ui-foundation/overlay_view'
import type { SignInScreenProps } from '../sign_in_routes'
import { useGuestAuthentication } from './use_guest_authentication'

/** Opens a church to somebody who only looks round. Afterwards the sign-in screens are gone. */
export function GuestMode({ navigation, route }: SignInScreenProps<'GuestMode'>) {
  const { globals, setGlobal } = useContext(GlobalsContext)
  const { selectedOrg, selectedCampus } = globals.auth
  const enter = useGuestAuthentication(route.params)
  const hasStarted = useRef(false)

  const leave = async () => {
    const canGoBack = navigation.canGoBack()
    if (canGoBack) navigation.goBack()
    await LoginManager.logoutCurrentPerson()
    LogManager.warn('session', 'Logged out from failed guest session')
    if (PersonStore.lastLoggedInOrg || !canGoBack) return openSignInScreen('LoggedOut', {})
    // On a new phone only the screen that they came from knows the church. The logout has forgotten it.
    setGlobal('auth', 'selectedOrg', selectedOrg)
    setGlobal('auth', 'selectedCampus', selectedCampus)
  }

  const isOpen = useRef(true)
  const begin = useEffectEvent(async () => {
    isOpen.current = true
    if (hasStarted.current) return
    hasStarted.current = true
    try {
      await enter(() => isOpen.current)
    } catch (error) {
      if (!isOpen.current) return
      LogManager.warn('guest_mode', (error as Error).message)
      Alert.alert('Oops!', 'Unable to continue as guest. Please try again.', [{ text: 'OK' }], { cancelable: false })
      await leave()
    }
  })
  useEffect(() => {
    begin()
    // Whoever goes back meanwhile wants to stay there.
    return () => {
      isOpen.current = false
    }
  }, [])

  return <OverlayView isVisible />
}
