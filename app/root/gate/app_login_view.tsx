import { LightThemeProvider } from 'brindo'
import { type ReactNode, useContext, useEffect, useState } from 'react'
import { View } from 'react-native'
import { useNavigationRouteTracking } from '@/app-shell/route_tracking'
import { UntrustedUrlHandlerProvider } from '@/app-shell/untrusted_url_handler'
import { Configs } from '@/core-services/monitoring/config_manager'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { useGlobals } from '@/core-services/session/globals_context'
import { PersonStore } from '@/core-services/session/person_store'
import { useLoggedIn, usePersonStore } from '@/core-services/session/person_store_hooks'
import { SessionContext } from '@/core-services/session/session_context'
import { stopSwitching } from '@/core-services/session/session_switch'
import { keys } from '@/core-services/tokens/keys'
import { useTakeUpSignInOfGuest } from '@/features/sign-in/six-digit-code/awaited_code'
import { SendingForm } from '@/ui-foundation/modal/sending_form'
import { OverlayView } from '@/ui-foundation/overlay_view'
import { LoginNavigator } from '../navigators/login_navigator'
import { LoginBackground } from './login_background'
import { chooseLoginView, type LoginStatus } from './login_view'
import { useSessionValidation } from './use_session_validation'
import { useSignInEvents } from './use_sign_in_events'

function useLoginLog(loggedIn: boolean, status: LoginStatus): void {
  useEffect(() => {
    const details = {
      loggedIn,
      hasOrganization: !!PersonStore.organization,
      hasPerson: !!PersonStore.person,
      isAuthV2Enabled: Configs.is_auth_v2_enabled,
    }
    const report = (hasToken: boolean) => LogManager.info('auth', 'Login state changed', { ...details, hasToken })
    keys.getStoredKey().then(
      (key) => report(!!key),
      () => report(false),
    )
  }, [loggedIn])
  useEffect(() => LogManager.info('startup', 'Login status changed', { loggedIn, status }), [loggedIn, status])
}

/** Lets nobody pass who isn't signed in to a church, or its guest: they get the sign-in screens. */
export function AppLoginView({ children }: { children: ReactNode }) {
  // A restored session opens at once: it was good when the app was last used. The checks may still end it.
  const [status, setStatus] = useState<LoginStatus>(() => (PersonStore.isLoggedIn ? 'loggedIn' : 'undetermined'))
  const { isInGuestMode, forceLogin } = useGlobals().auth
  const { loggedIn } = useLoggedIn()
  const hasOrganization = !!usePersonStore('organization')
  const isSwitching = useContext(SessionContext)?.switchingSession ?? false

  useSignInEvents(setStatus)
  useSessionValidation(setStatus)
  useLoginLog(loggedIn, status)
  useTakeUpSignInOfGuest(isInGuestMode && hasOrganization)

  useEffect(() => {
    if (status === 'needToRestart') setStatus('needToLogin')
  }, [status])

  const view = chooseLoginView({
    status,
    isSwitching,
    loggedIn,
    isGuest: isInGuestMode,
    hasOrganization,
    forceLogin,
  })
  return (
    <>
      <RouteTracking />
      {view === 'loader' && !isSwitching && <OverlayView isVisible />}
      {isSwitching && <SendingForm of={{ isSending: true, stopWaiting: stopSwitching }} />}
      {view === 'app' && children}
      {view === 'nothing' && <View style={{ flex: 1 }} />}
      {view === 'signIn' && <SignInScreens />}
    </>
  )
}

/** Apart, since it is drawn anew with every change of the screens. */
function RouteTracking() {
  useNavigationRouteTracking()
  return null
}

function SignInScreens() {
  const { loginInitialRoute } = useGlobals().appLaunch
  return (
    <LightThemeProvider>
      <UntrustedUrlHandlerProvider>
        <LoginBackground>
          <LoginNavigator initialRoute={loginInitialRoute} />
        </LoginBackground>
      </UntrustedUrlHandlerProvider>
    </LightThemeProvider>
  )
}
