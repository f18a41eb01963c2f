import { notifyManager, onlineManager, QueryClient } from '@tanstack/react-query'
import { unstable_ImmediatePriority as AT_ONCE, unstable_scheduleCallback as schedule } from 'scheduler'

/** What screens have read from the service. A logout clears it. */
export const cache = new QueryClient()

// Only browsers tell the library that they are offline, and their screens would then wait without a word.
onlineManager.setEventListener(() => undefined)

// By a timer, as the library has it, a form may hear of the answer before it hears that anything was sent; and timers
// stand still behind Android's lock. So screens hear by React's own turns.
notifyManager.setScheduler((tell) => schedule(AT_ONCE, tell))

/**
 * For a logout. The sign-in screens come up before it is over: what they are reading under "global" belongs to no
 * session, and would never reach them.
 */
export function forgetSessionReads(): void {
  cache.getMutationCache().clear()
  cache.removeQueries({ predicate: (query) => !(query.queryKey[0] === 'global' && query.isActive()) })
}
