/** A value that tells its listeners when it changes. */
export function liveValue<T>(initial: T) {
  let current = initial
  const listeners = new Set<(value: T) => void>()
  return {
    get: () => current,
    set(value: T) {
      if (Object.is(value, current)) return
      current = value
      for (const listener of [...listeners]) listener(value)
    },
    /** Returns the function that ends it. */
    listen(listener: (value: T) => void) {
      const entry = (value: T) => listener(value)
      listeners.add(entry)
      return () => void listeners.delete(entry)
    },
  }
}
