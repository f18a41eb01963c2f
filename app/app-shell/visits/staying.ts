import { appEvents, SCREEN_VISITED_EVENT } from '@/core-services/app-state/app_events'
import { kwInitialRoutes } from '@/core-services/app-state/initial_routes'
import { navigationRef } from '@/core-services/app-state/visit_port'

let visits = 0

appEvents.on(SCREEN_VISITED_EVENT, () => {
  visits += 1
})

const here = () => ({ visits, screen: navigationRef.current?.getCurrentRoute() })

/**
 * For what an answer brings up over the app. It gives a function that tells whether the person has stayed where they are
 * now: whoever has gone on isn't called back. A start goes on by itself, and a screen that only leads elsewhere at once.
 */
export async function watchWhetherStaying(): Promise<() => boolean> {
  const before = await Promise.resolve().then(here)
  if (before.screen?.name === kwInitialRoutes.initialScreen) return () => true
  return () => visits === before.visits && here().screen?.key === before.screen?.key
}
