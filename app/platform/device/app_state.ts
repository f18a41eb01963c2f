import { useSyncExternalStore } from 'react'
import { AppState, type AppStateStatus } from 'react-native'

export type { AppStateStatus }

export const currentAppState = (): AppStateStatus => AppState.currentState as AppStateStatus

/** Returns the function that ends it. */
export function onAppStateChange(handler: (state: AppStateStatus) => void): () => void {
  const subscription = AppState.addEventListener('change', handler)
  return () => subscription.remove()
}

export const useAppState = () => useSyncExternalStore(onAppStateChange, currentAppState)
