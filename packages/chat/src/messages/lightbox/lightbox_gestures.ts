import {
  useCompetingGestures,
  useExclusiveGestures,
  usePanGesture,
  usePinchGesture,
  useSimultaneousGestures,
  useTapGesture,
} from 'react-native-gesture-handler'
import { withDecay } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { Haptic } from '../../host/adapters'
import {
  afterPinch,
  clamp,
  clampTranslation,
  closesAfterDrag,
  DEFAULT_SCALE,
  DISMISS_PAN_THRESHOLD,
  DOUBLE_TAP_ZOOM_SCALE,
  getMaxTranslationLimits,
  isImageAtVerticalBoundry,
  MAX_SCALE,
  MAX_SCALE_OVERSHOOT,
  MIN_SCALE,
  opacityAfterDrag,
  type Point,
  type Stage,
  zoomToFocalPoint,
} from './geometry'
import { type LightboxValues, resetDismissGestures, springTo } from './lightbox_values'

const DECAY_VELOCITY_FACTOR = 0.4
const DRAG_START_DISTANCE = 10

interface Gallery {
  values: LightboxValues
  stage: Stage
  isPagingEnabled: boolean
  enableGalleryScroll: (enabled: boolean) => void
  resetAllGestures: () => void
  handleCloseModal: () => void
}

export function useLightboxGestures({
  values,
  stage,
  isPagingEnabled,
  enableGalleryScroll,
  resetAllGestures,
  handleCloseModal,
}: Gallery) {
  const { scale, translateX, translateY, saved, focal, dismissY, opacity, lightboxToolbarVisible } = values
  const { rigid: triggerDismissHaptic, soft: triggerMaxZoomHaptic } = Haptic

  const moveTo = ({ x, y }: Point) => {
    'worklet'
    translateX.set(x)
    translateY.set(y)
  }
  /** Catches a picture that still glides. */
  const beginHere = () => {
    'worklet'
    saved.set({ scale: saved.get().scale, x: translateX.get(), y: translateY.get() })
  }
  const settleAt = (targetScale: number, around: Point) => {
    'worklet'
    const { x, y } = clampTranslation(stage, zoomToFocalPoint(stage, around, targetScale, saved.get()), targetScale)
    scale.set(springTo(targetScale))
    translateX.set(springTo(x))
    translateY.set(springTo(y))
    saved.set({ scale: targetScale, x, y })
    scheduleOnRN(enableGalleryScroll, false)
  }

  const singleTap = useTapGesture({
    maxDistance: DRAG_START_DISTANCE,
    onActivate: () => {
      'worklet'
      lightboxToolbarVisible.set(springTo(lightboxToolbarVisible.get() > 0.5 ? 0 : 1))
    },
  })

  const doubleTap = useTapGesture({
    numberOfTaps: 2,
    onActivate: ({ x, y }) => {
      'worklet'
      if (saved.get().scale > DEFAULT_SCALE) return scheduleOnRN(resetAllGestures)
      lightboxToolbarVisible.set(springTo(0))
      settleAt(DOUBLE_TAP_ZOOM_SCALE, { x, y })
    },
  })

  const pinch = usePinchGesture({
    onActivate: ({ focalX, focalY }) => {
      'worklet'
      focal.set({ x: focalX, y: focalY })
      lightboxToolbarVisible.set(springTo(0))
      beginHere()
    },
    onUpdate: (event) => {
      'worklet'
      const next = clamp(saved.get().scale * event.scale, MIN_SCALE, MAX_SCALE + MAX_SCALE_OVERSHOOT)
      if (scale.get() > MIN_SCALE && next <= MIN_SCALE) scheduleOnRN(triggerDismissHaptic)
      scale.set(next)
      moveTo(zoomToFocalPoint(stage, focal.get(), next, saved.get()))
    },
    onDeactivate: () => {
      'worklet'
      const outcome = afterPinch(scale.get())
      if (outcome === 'close') return scheduleOnRN(handleCloseModal)
      if (outcome === 'reset') return scheduleOnRN(resetAllGestures)
      if (outcome === MAX_SCALE) scheduleOnRN(triggerMaxZoomHaptic)
      settleAt(outcome, focal.get())
    },
  })

  // Only a zoomed picture moves. Otherwise the finger belongs to the list.
  const drag = usePanGesture({
    enabled: !isPagingEnabled,
    maxPointers: 1,
    minDistance: DRAG_START_DISTANCE,
    onActivate: beginHere,
    onUpdate: ({ translationX, translationY }) => {
      'worklet'
      moveTo(clampTranslation(stage, { x: saved.get().x + translationX, y: saved.get().y + translationY }, scale.get()))
    },
    onDeactivate: ({ velocityX, velocityY }) => {
      'worklet'
      const { x, y } = getMaxTranslationLimits(stage, scale.get())
      translateX.set(withDecay({ velocity: velocityX * DECAY_VELOCITY_FACTOR, deceleration: 0.996, clamp: [-x, x] }))
      translateY.set(withDecay({ velocity: velocityY * DECAY_VELOCITY_FACTOR, deceleration: 0.996, clamp: [-y, y] }))
    },
  })

  const dismiss = usePanGesture({
    activeOffsetY: [-DRAG_START_DISTANCE, DRAG_START_DISTANCE],
    onUpdate: ({ translationX, translationY }) => {
      'worklet'
      const distance = Math.abs(translationY)
      const leavesEdge =
        isImageAtVerticalBoundry(stage, scale.get(), translateY.get()) && distance > Math.abs(translationX)
      if (scale.get() !== DEFAULT_SCALE && !leavesEdge) return
      const reachesThreshold = Math.abs(dismissY.get()) < DISMISS_PAN_THRESHOLD && distance >= DISMISS_PAN_THRESHOLD
      if (reachesThreshold) scheduleOnRN(triggerDismissHaptic)
      opacity.set(opacityAfterDrag(distance))
      dismissY.set(translationY)
    },
    onDeactivate: () => {
      'worklet'
      if (closesAfterDrag(dismissY.get())) scheduleOnRN(handleCloseModal)
      else resetDismissGestures(values)
    },
  })

  const taps = useExclusiveGestures(doubleTap, singleTap)
  const moves = useCompetingGestures(pinch, drag)
  return useSimultaneousGestures(useCompetingGestures(taps, moves), dismiss)
}
