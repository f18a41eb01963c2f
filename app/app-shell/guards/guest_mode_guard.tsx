import type { ReactNode } from 'react'
import { useGlobalsFor } from '@/core-services/session/globals_context'
import { useLoggedIn } from '@/core-services/session/person_store_hooks'
import { Redirect } from './redirect'

/** For screens that guests may see, too. */
export function GuestModeGuard({ children }: { children: ReactNode }) {
  const { loggedIn } = useLoggedIn()
  const { isInGuestMode } = useGlobalsFor('auth')
  return loggedIn || isInGuestMode ? children : <Redirect />
}
