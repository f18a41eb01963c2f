import { useCallback, useContext } from 'react'
import { appEvents, SET_INITIAL_ROUTE_EVENT, SET_POSTLOGIN_URL } from '@/core-services/app-state/app_events'
import { kwInitialRoutes } from '@/core-services/app-state/initial_routes'
import { navigationRef } from '@/core-services/app-state/visit_port'
import { getSearchParams } from '@/core-services/requests/utilities'
import { isEmailOnlyLogin, validateEmail } from '@/core-services/session/contact_verification'
import { GlobalsContext } from '@/core-services/session/globals_context'
import { useLastCampus, useLastOrganization } from '@/core-services/session/session_context'
import { leaveFor } from '@/ui-foundation/modal/unsaved_changes'
import { getUrlFromState } from '../addresses/screen_addresses'

/** Links in mails carry the address that the mail went to. */
function emailIn(address: string): string | undefined {
  const { value } = getSearchParams(address)
  return value && validateEmail(value) ? value : undefined
}

/** `useForcedLogin` for whoever has been asked already about what they have typed. */
export function useSignInAtOnce(): (address?: string) => void {
  const { setGlobal } = useContext(GlobalsContext)
  const lastOrganization = useLastOrganization()
  const lastCampus = useLastCampus()

  return useCallback(
    (given) => {
      const address = given || getUrlFromState(navigationRef.current?.getCurrentRoute()) || ''
      const email = emailIn(address)
      if (address) appEvents.emit(SET_POSTLOGIN_URL, address)
      if (email) {
        setGlobal('auth', 'emailAddress', email)
        setGlobal('auth', 'autoSubmitEmail', true)
      }
      const isEmailOnly = !!email || isEmailOnlyLogin(lastCampus)
      setGlobal('auth', 'verifyUsingPhone', !isEmailOnly)
      // In the same turn as the flag below: the sign-in screens look at their first route only once.
      appEvents.emit(
        SET_INITIAL_ROUTE_EVENT,
        isEmailOnly ? kwInitialRoutes.forceLoginWithEmail : kwInitialRoutes.forceLogin,
      )
      setGlobal('auth', 'forceLogin', true)
      setGlobal('auth', 'selectedOrg', lastOrganization)
      setGlobal('auth', 'selectedCampus', lastCampus)
    },
    [setGlobal, lastOrganization, lastCampus],
  )
}

/**
 * Sends a guest to the sign-in screens, with the church chosen already. Afterwards the given address opens, or else the
 * screen that was in front.
 */
export function useForcedLogin(): (address?: string) => void {
  const signIn = useSignInAtOnce()
  return useCallback((address) => leaveFor(() => signIn(address)), [signIn])
}
