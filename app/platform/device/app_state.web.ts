import { useSyncExternalStore } from 'react'
import type { AppStateStatus } from 'react-native'
import { offerToTests } from '../testing/test_object'
import { liveValue } from './live_value'

export type { AppStateStatus }

const readVisibility = (): AppStateStatus => (globalThis.document?.hidden ? 'background' : 'active')

const state = liveValue(readVisibility())
globalThis.document?.addEventListener('visibilitychange', () => state.set(readVisibility()))

export const currentAppState = state.get

/** Returns the function that ends it. */
export const onAppStateChange: (handler: (state: AppStateStatus) => void) => () => void = state.listen

export const useAppState = () => useSyncExternalStore(onAppStateChange, currentAppState)

offerToTests({ setAppState: state.set })
