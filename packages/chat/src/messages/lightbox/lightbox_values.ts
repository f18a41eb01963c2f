import { useMemo } from 'react'
import { makeMutable, withSpring } from 'react-native-reanimated'
import { DEFAULT_SCALE } from './geometry'

const RESET_SPRING_CONFIG = { damping: 20, stiffness: 150, mass: 1 }

export function springTo(value: number): number {
  'worklet'
  return withSpring(value, RESET_SPRING_CONFIG)
}

const createValues = () => ({
  scale: makeMutable(DEFAULT_SCALE),
  translateX: makeMutable(0),
  translateY: makeMutable(0),
  /** Where the last gesture settled, and the next one begins. */
  saved: makeMutable({ scale: DEFAULT_SCALE, x: 0, y: 0 }),
  focal: makeMutable({ x: 0, y: 0 }),
  dismissY: makeMutable(0),
  opacity: makeMutable(1),
  lightboxToolbarVisible: makeMutable(1),
})

/** What the gestures move, shared with the UI thread. */
export type LightboxValues = ReturnType<typeof createValues>

export const useLightboxValues = (): LightboxValues => useMemo(createValues, [])

export function resetDismissGestures({ dismissY, opacity }: LightboxValues): void {
  'worklet'
  dismissY.set(springTo(0))
  opacity.set(springTo(1))
}

export function resetZoom(values: LightboxValues): void {
  resetDismissGestures(values)
  values.scale.set(springTo(DEFAULT_SCALE))
  values.translateX.set(springTo(0))
  values.translateY.set(springTo(0))
  values.saved.set({ scale: DEFAULT_SCALE, x: 0, y: 0 })
  values.lightboxToolbarVisible.set(springTo(1))
}
