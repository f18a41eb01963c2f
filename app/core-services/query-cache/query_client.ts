import { notifyManager, onlineManager, QueryClient } from '@tanstack/react-query'

/** What screens have read from the service. A logout clears it. */
export const cache = new QueryClient()

// Only browsers tell the library that they are offline, and their screens would then wait without a word.
onlineManager.setEventListener(() => undefined)

// By a timer, as the library has it, screens may hear of an answer before they hear that anything was sent; and timers
// stand still behind Android's lock.
notifyManager.setScheduler(queueMicrotask)

/**
 * For a logout. The sign-in screens come up before it is over: what they are reading under "global" belongs to no
 * session, and would never reach them.
 */
export function forgetSessionReads(): void {
  cache.getMutationCache().clear()
  cache.removeQueries({ predicate: (query) => !(query.queryKey[0] === 'global' && query.isActive()) })
}
