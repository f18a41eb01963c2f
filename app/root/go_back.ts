import { navigationRef } from '@/core-services/app-state/visit_port'

/** What the back button does when no screen wants it. Tells whether there was anywhere to go. */
export function goBack(): boolean {
  const container = navigationRef.current
  if (!container?.canGoBack()) return false
  container.goBack()
  return true
}
