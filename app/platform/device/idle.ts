/** A thread that is busy for so long may stay so. */
const LONGEST_WAIT = 1000

/** For work that can wait until what is being drawn has appeared. Returns the function that calls it off. */
export function whenIdle(work: () => void): () => void {
  // Safari doesn't tell when it is idle.
  if (!globalThis.requestIdleCallback) {
    const timer = setTimeout(work)
    return () => clearTimeout(timer)
  }
  const request = requestIdleCallback(() => work(), { timeout: LONGEST_WAIT })
  return () => cancelIdleCallback(request)
}
