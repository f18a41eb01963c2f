import { useCallback, useContext } from 'react'
import { GlobalsContext } from '@/core-services/session/globals_context'

/** Forgets what was typed and found out in an earlier attempt to sign in. Church and campus stay. */
export function useClearGlobalState(): () => void {
  const { setGlobal } = useContext(GlobalsContext)
  return useCallback(() => {
    for (const key of ['phoneNumber', 'emailAddress', 'sixDigitCode'] as const) setGlobal('auth', key, '')
    for (const key of ['noPhoneMatch', 'noEmailMatch', 'pickSomeoneElse'] as const) setGlobal('auth', key, false)
    setGlobal('auth', 'verifiedContact', null)
  }, [setGlobal])
}

/** The same, with the person who was chosen and the way it went. */
export function useResetAuthStore(): () => void {
  const { setGlobal } = useContext(GlobalsContext)
  const clearGlobalState = useClearGlobalState()
  return useCallback(() => {
    clearGlobalState()
    setGlobal('auth', 'verifyUsingPhone', undefined)
    setGlobal('auth', 'selectedPerson', null)
  }, [clearGlobalState, setGlobal])
}
