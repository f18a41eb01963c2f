import { onAppStateChange } from '@/platform/device/app_state'
import { onReachabilityChange } from '@/platform/network/reachability'
import { growingPause } from './growing_pause'

/**
 * Calls once it is worth while to ask the service again: after a pause, with a new connection, or when somebody looks.
 * Returns the function that ends the waiting.
 */
export function whenWorthTrying(failures: number, callback: () => void): () => void {
  const timer = setTimeout(callback, growingPause(failures))
  const stopListening = [
    onReachabilityChange((reachable) => reachable && callback()),
    onAppStateChange((state) => state === 'active' && callback()),
  ]
  return () => {
    clearTimeout(timer)
    for (const stop of stopListening) stop()
  }
}
