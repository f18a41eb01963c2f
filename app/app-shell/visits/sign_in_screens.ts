import { appEvents, LOGIN_EVENT } from '@/core-services/app-state/app_events'
import { navigationRef, onNavigationChange } from '@/core-services/app-state/visit_port'

let stopWaiting = () => {}

function open(name: string, params: object): boolean {
  const container = navigationRef.current
  if (!container?.isReady() || !container.getRootState()?.routeNames.includes(name)) return false
  container.navigate(name, params)
  return true
}

/** Opens a screen of the sign-in, if need be as soon as the sign-in is shown. */
export function openSignInScreen(name: string, params: object): void {
  stopWaiting()
  if (open(name, params)) return
  stopWaiting = onNavigationChange(() => {
    if (open(name, params)) stopWaiting()
  })
}

appEvents.on(LOGIN_EVENT, () => stopWaiting())
