const PAUSE = 1000

/**
 * For reads that events ask for: of each kind one at a time, and at most one a second, so that no answer comes after a
 * newer one. The last begins after the last event.
 */
export function readWhenAsked<Kind = void>(read: (kind: Kind) => Promise<unknown>): (kind: Kind) => void {
  /** Those that are being read, and whether they were asked for again since. */
  const reading = new Map<Kind, boolean>()
  return async (kind) => {
    const isRunning = reading.has(kind)
    reading.set(kind, isRunning)
    while (!isRunning && reading.has(kind)) {
      reading.set(kind, false)
      const pause = new Promise((resolve) => setTimeout(resolve, PAUSE))
      await Promise.allSettled([read(kind), pause])
      if (!reading.get(kind)) reading.delete(kind)
    }
  }
}
