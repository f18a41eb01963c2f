import { useEffect } from 'react'
import { appEvents, SET_POSTLOGIN_URL } from '@/core-services/app-state/app_events'
import { useSetGlobalFor } from '@/core-services/session/globals_context'

/** Remembers what is to open after the sign-in, also while the session is still being restored. Draws nothing. */
export function KeepPostLoginAddress() {
  const setPostLoginUrl = useSetGlobalFor('postLogin', 'postLoginUrl')
  useEffect(() => appEvents.on(SET_POSTLOGIN_URL, setPostLoginUrl), [setPostLoginUrl])
  return null
}
