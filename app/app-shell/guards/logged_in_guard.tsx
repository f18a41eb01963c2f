import type { ReactNode } from 'react'
import { useLoggedIn } from '@/core-services/session/person_store_hooks'
import { Redirect } from './redirect'

/** For screens that belong to a person. */
export function LoggedInGuard({ children }: { children: ReactNode }) {
  const { loggedIn } = useLoggedIn()
  return loggedIn ? children : <Redirect />
}
