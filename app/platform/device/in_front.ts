import { currentAppState, onAppStateChange } from './app_state'

/**
 * Now, or as soon as somebody looks: a push may have started the app behind. Returns the function that calls it off.
 */
export function whenInFront(run: () => void): () => void {
  const look = () => {
    if (currentAppState() !== 'active') return
    stopListening()
    run()
  }
  const stopListening = onAppStateChange(look)
  look()
  return stopListening
}
