import { useRoute } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import { isLoggingOut } from '@/core-services/app-state/session_control'
import { getUrlFromState } from '../addresses/screen_addresses'
import { useSignInAtOnce } from './forced_login'

/** Stands in for a guarded screen: makes the person sign in, and brings them back to that screen. */
export function Redirect() {
  const route = useRoute()
  const signIn = useSignInAtOnce()
  const signInFor = useEffectEvent((guarded: typeof route) => {
    // A logout empties the guarded screens too, and leads elsewhere.
    if (!isLoggingOut()) signIn(getUrlFromState(guarded))
  })
  useEffect(() => signInFor(route), [route])
  return null
}
