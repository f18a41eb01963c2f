import { type Dispatch, type SetStateAction, useContext, useEffect, useEffectEvent, useRef } from 'react'
import { appEvents, LOGOUT_EVENT } from '@/core-services/app-state/app_events'
import { kwInitialRoutes } from '@/core-services/app-state/initial_routes'
import { Configs } from '@/core-services/monitoring/config_manager'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { persistentWork } from '@/core-services/requests/persistent_work'
import { useSetGlobalFor } from '@/core-services/session/globals_context'
import { PersonStore } from '@/core-services/session/person_store'
import { SessionContext } from '@/core-services/session/session_context'
import { useToken } from '@/core-services/session/token_facade'
import { Alert } from '@/platform/windows/alert'
import type { LoginStatus } from './login_view'
import { validateSession } from './session_validation'

/** Finds out whether the session may be used: when the app starts, and whenever the church changes. */
export function useSessionValidation(setStatus: Dispatch<SetStateAction<LoginStatus>>): void {
  const { currentOrganization, lastOrganization, switchingSession } = useContext(SessionContext) ?? {}
  const organizationId = currentOrganization?.id
  const session = useToken()
  const setReady = useSetGlobalFor('appLaunch', 'ready')
  const setInitialRoute = useSetGlobalFor('appLaunch', 'loginInitialRoute')
  const isApologizing = useRef(false)

  const showSignIn = useEffectEvent(() => {
    if (lastOrganization) setInitialRoute(kwInitialRoutes.loggedOut)
    setStatus('needToLogin')
    setReady(true)
  })

  const apologize = useEffectEvent(async (reason: string) => {
    isApologizing.current = true
    // The sign-in waits until the alert is read.
    const stopListening = appEvents.on(LOGOUT_EVENT, () => setStatus('undetermined'))
    // Whatever can't be cleared away, the person must get on.
    await PersonStore.forceUserToLogBackIn(reason).catch(LogManager.error)
    stopListening()
    setReady(true)
    const leaveToSignIn = () => {
      isApologizing.current = false
      setStatus('needToLogin')
    }
    Alert.alert(
      'Sorry!',
      'Kirkway is no longer available for this campus or your church. Please contact your church for help.',
      [{ text: 'OK', onPress: leaveToSignIn }],
      { cancelable: false },
    )
  })

  const hasSession = useEffectEvent(() => {
    if (organizationId && (session.token || !Configs.is_auth_v2_enabled)) return true
    LogManager.info('startup', 'Org fallback logic triggered', {
      hasCurrentOrg: !!organizationId,
      hasLastOrg: !!lastOrganization,
      lastOrgId: lastOrganization?.id,
    })
    return false
  })
  const getToken = useEffectEvent(() => session.get())

  // A sign-in that overtakes a slow logout gets its token back after its church.
  const hasToken = !!session.token
  // biome-ignore lint/correctness/useExhaustiveDependencies: another church is another session
  useEffect(() => {
    // Nobody is signed in while the alert is up, and its button leads on.
    if (switchingSession || isApologizing.current) return
    if (!hasSession()) return showSignIn()

    let isCurrent = true
    const validation = persistentWork(async () => {
      const verdict = await validateSession(() => getToken())
      if (!isCurrent) return
      if (verdict.status === 'campusGone') apologize(verdict.reason)
      else if (verdict.status === 'needToLogin') showSignIn()
      else if (verdict.status === 'loggedIn') setStatus('loggedIn')
      else {
        setStatus((status) => (status === 'undetermined' ? 'waitingToAskAgain' : status))
        throw new Error('Nothing could be found out')
      }
    })
    validation.run()
    return () => {
      isCurrent = false
      validation.stop()
    }
  }, [organizationId, hasToken, switchingSession, setStatus])
}
