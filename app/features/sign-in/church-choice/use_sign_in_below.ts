import { useContext, useEffect, useState } from 'react'
import { appEvents, SET_POSTLOGIN_URL } from '@/core-services/app-state/app_events'
import { type Globals, GlobalsContext } from '@/core-services/session/globals_context'
import type { SignInScreenProps } from '../sign_in_routes'

/** These say how the sign-in was reached, not how far it has got. */
const modes: (keyof Globals['auth'])[] = ['isInGuestMode', 'forceLogin', 'hasSeenInitialScreen']

/**
 * A link may open its church over a sign-in to another one. Whoever goes back finds that as they have left it, and has
 * given up what the link led to.
 */
export function useSignInBelow(
  navigation: SignInScreenProps<'AutoSelectedOrg'>['navigation'],
  wantedBefore = '',
): void {
  const { globals, setGlobal } = useContext(GlobalsContext)
  // The next link may reuse the screen.
  const [below] = useState(globals.auth)
  const [wantedBelow] = useState(wantedBefore)
  useEffect(
    () =>
      navigation.addListener('beforeRemove', ({ data: { action } }) => {
        if (!['GO_BACK', 'POP'].includes(action.type)) return
        appEvents.emit(SET_POSTLOGIN_URL, wantedBelow)
        for (const key of Object.keys(below) as (keyof typeof below)[]) {
          if (!modes.includes(key)) setGlobal('auth', key, below[key])
        }
      }),
    [navigation, setGlobal, below, wantedBelow],
  )
}
