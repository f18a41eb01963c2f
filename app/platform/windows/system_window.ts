import { useSyncExternalStore } from 'react'
import { currentAppState, onAppStateChange } from '../device/app_state'
import { liveValue } from '../device/live_value'

const shown = liveValue<object | undefined>(undefined)

/** Most of them answer as they begin to slide away. */
const SLIDING_AWAY = 600
/** One that never came doesn't answer. */
const PATIENCE = 60_000

/** Apple Pay answers, says "Done" for a while, and keeps the app aside until it has gone. */
function onceInFront(run: () => void) {
  if (currentAppState() === 'active') return run()
  const stopListening = onAppStateChange((state) => {
    if (state !== 'active') return
    stopListening()
    run()
  })
}

/**
 * Around what shows a window of the phone's own above the app: the camera, a share sheet, Apple Pay. An iPhone shows none
 * of ours beside it, and closes none below it, so ours wait for its end.
 */
export async function inSystemWindow<Answer>(ask: () => Promise<Answer>, slidingAway = SLIDING_AWAY): Promise<Answer> {
  const window = {}
  const forget = () => shown.get() === window && shown.set(undefined)
  shown.set(window)
  const timer = setTimeout(forget, PATIENCE)
  try {
    return await ask()
  } finally {
    clearTimeout(timer)
    onceInFront(() => setTimeout(forget, slidingAway))
  }
}

const isShown = () => shown.get() !== undefined

export const useSystemWindow = () => useSyncExternalStore(shown.listen, isShown)
