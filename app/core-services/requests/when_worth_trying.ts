import { currentAppState, onAppStateChange } from '@/platform/device/app_state'
import { onReachabilityChange } from '@/platform/network/reachability'

/**
 * Calls when it is worth while to ask the service again: after a pause, or with a new connection. If nobody looks then,
 * it calls when somebody does. Returns the function that ends it.
 */
export function whenWorthTrying(pause: number, callback: () => void): () => void {
  let isOver = false
  const callIfSeen = () => {
    if (!isOver && currentAppState() === 'active') callback()
  }
  const timer = setTimeout(callIfSeen, pause)
  const stopListening = [onReachabilityChange((reachable) => reachable && callIfSeen()), onAppStateChange(callIfSeen)]
  return () => {
    isOver = true
    clearTimeout(timer)
    for (const stop of stopListening) stop()
  }
}
