// Tells from where a sound is whether somebody has moved it. Times are milliseconds.

export interface Playhead {
  isPlaying: boolean
  position: number
  /** When it was there, by `performance.now()`. */
  seenAt: number
}

export interface SkipLengths {
  forward: number
  back: number
}

/** Reports come late, and sounds don't keep time to the second. */
const TOLERANCE = 1500

export const expectedPosition = ({ isPlaying, position, seenAt }: Playhead, now = performance.now()): number =>
  isPlaying ? position + now - seenAt : position

/** A sound that had to wait for the network is where it was, or anywhere on its way. */
export const wasMoved = (before: Playhead, position: number, now = performance.now()): boolean =>
  position < before.position - TOLERANCE || position > expectedPosition(before, now) + TOLERANCE

export const skipTarget = (position: number, length: number, duration: number): number =>
  Math.min(duration, Math.max(0, position + length))

/** Whether a move is one of the lock screen's skips. */
export const isSkip = (from: number, to: number, duration: number, { forward, back }: SkipLengths): boolean =>
  [forward, -back].some((length) => Math.abs(skipTarget(from, length, duration) - to) < TOLERANCE)
