import { useContext, useEffect, useEffectEvent } from 'react'
import {
  APP_TOKEN_EXPIRED_EVENT,
  appEvents,
  IMPERSONATE_EVENT,
  LOGGING_INTO_NEW_CHURCH,
  LOGIN_EVENT,
  LOGOUT_EVENT,
} from '@/core-services/app-state/app_events'
import { kwInitialRoutes } from '@/core-services/app-state/initial_routes'
import type { Resource } from '@/core-services/requests/json_api'
import { isEmailOnlyLogin } from '@/core-services/session/contact_verification'
import { GlobalsContext, useSetGlobalFor } from '@/core-services/session/globals_context'
import { LoginManager } from '@/core-services/session/login_manager'
import { PersonStore } from '@/core-services/session/person_store'
import { useCurrentOrganization } from '@/core-services/session/session_context'
import { keys } from '@/core-services/tokens/keys'
import type { LoginStatus } from './login_view'

type NewChurch = { org?: Resource | null; campus?: Resource | null; switchingSession?: boolean } | undefined

/** Follows what happens to the session: sign-ins, logouts, changes of church. */
export function useSignInEvents(setStatus: (status: LoginStatus) => void): void {
  const { globals, setGlobal } = useContext(GlobalsContext)
  const { id: currentOrganizationId } = useCurrentOrganization()
  const { isInGuestMode, selectedOrg } = globals.auth
  const setGuestMode = useSetGlobalFor('auth', 'isInGuestMode')

  const enterChurch = useEffectEvent((church: NewChurch) => {
    if (church) {
      const { org = null, campus = null } = church
      setGlobal('auth', 'selectedOrg', org)
      setGlobal('auth', 'selectedCampus', campus)
      setGlobal('auth', 'verifyUsingPhone', !isEmailOnlyLogin(campus))
      PersonStore.lastLoggedInCampus = campus
      PersonStore.lastLoggedInOrg = org
    }
    setGuestMode(false)
    setStatus(church?.switchingSession ? 'switchingSession' : 'needToLogin')
  })

  const restartChoiceOfChurch = useEffectEvent(() => {
    if (!selectedOrg || currentOrganizationId) return
    setGlobal('appLaunch', 'loginInitialRoute', kwInitialRoutes.selectChurch)
    setStatus('needToRestart')
  })

  useEffect(() => {
    const followToken = () => keys.isOrgToken().then(setGuestMode, () => {})
    const leaveGuestMode = () => setGuestMode(false)
    followToken()
    const stopListening = [
      appEvents.on(LOGIN_EVENT, followToken),
      // As a restored session does, a new one opens at once. The checks may still end it.
      appEvents.on(LOGIN_EVENT, () => setStatus('loggedIn')),
      appEvents.on(LOGOUT_EVENT, leaveGuestMode),
      appEvents.on(IMPERSONATE_EVENT, leaveGuestMode),
      appEvents.on(LOGGING_INTO_NEW_CHURCH, (church) => enterChurch(church as NewChurch)),
      appEvents.on(APP_TOKEN_EXPIRED_EVENT, () => restartChoiceOfChurch()),
    ]
    return () => {
      for (const stop of stopListening) stop()
    }
  }, [setGuestMode, setStatus])

  useEffect(() => {
    LoginManager.isInGuestMode = isInGuestMode
  }, [isInGuestMode])
}
