// The viewer's arithmetic, in points. It runs on the UI thread.
import type { Sides } from '../attachments/attachment'

export type Point = { x: number; y: number }
type Size = { width: number; height: number }

export interface Stage {
  window: Size
  /** The window without its insets. */
  available: Size
  picture: Sides | null | undefined
}

export const DEFAULT_SCALE = 1
export const MIN_SCALE = 0.5
export const MAX_SCALE = 5
export const MAX_SCALE_OVERSHOOT = 5
export const DOUBLE_TAP_ZOOM_SCALE = 2
export const DISMISS_PAN_THRESHOLD = 175

export function clamp(value: number, lowest: number, highest: number): number {
  'worklet'
  return Math.min(highest, Math.max(lowest, value))
}

export function getImageContainedToWindowDimensions({ available, picture }: Stage): Size {
  'worklet'
  if (!picture?.width || !picture.height) return available
  const ratio = picture.width / picture.height
  return ratio > available.width / available.height
    ? { width: available.width, height: available.width / ratio }
    : { width: available.height * ratio, height: available.height }
}

/** How far the picture may move either way: not at all where it doesn't overflow. */
export function getMaxTranslationLimits(stage: Stage, scale: number): Point {
  'worklet'
  const { width, height } = getImageContainedToWindowDimensions(stage)
  return {
    x: Math.max(0, (width * scale - stage.available.width) / 2),
    y: Math.max(0, (height * scale - stage.available.height) / 2),
  }
}

export function clampTranslation(stage: Stage, { x, y }: Point, scale: number): Point {
  'worklet'
  const limits = getMaxTranslationLimits(stage, scale)
  return { x: clamp(x, -limits.x, limits.x) || 0, y: clamp(y, -limits.y, limits.y) || 0 }
}

/** The translation that keeps what lies under the focal point in its place. */
export function zoomToFocalPoint(
  { window }: Stage,
  focal: Point,
  targetScale: number,
  saved: Point & { scale: number },
): Point {
  'worklet'
  const shrink = 1 - targetScale / saved.scale
  return {
    x: saved.x + (focal.x - window.width / 2 - saved.x) * shrink,
    y: saved.y + (focal.y - window.height / 2 - saved.y) * shrink,
  }
}

export function isImageAtVerticalBoundry(stage: Stage, scale: number, translateY: number): boolean {
  'worklet'
  return Math.abs(translateY) >= getMaxTranslationLimits(stage, scale).y - 1
}

/** What comes of a pinch that is released at this scale. */
export function afterPinch(scale: number): 'close' | 'reset' | number {
  'worklet'
  if (scale <= MIN_SCALE) return 'close'
  return scale <= DEFAULT_SCALE + 0.1 ? 'reset' : Math.min(scale, MAX_SCALE)
}

export function closesAfterDrag(distance: number): boolean {
  'worklet'
  return Math.abs(distance) > DISMISS_PAN_THRESHOLD
}

/** The picture fades over the second half of the way. */
export function opacityAfterDrag(distance: number): number {
  'worklet'
  return clamp(2 - Math.abs(distance) / (DISMISS_PAN_THRESHOLD / 2), 0, 1)
}
