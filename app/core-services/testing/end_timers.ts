// Import this first where a test starts what never ends by itself: its timers would keep the tests from ending.
const timers: ReturnType<typeof setTimeout>[] = []
let hasEnded = false

for (const name of ['setTimeout', 'setInterval'] as const) {
  const begin = globalThis[name]
  const beginAndKeep = (...args: unknown[]) => {
    const timer = Reflect.apply(begin, globalThis, args)
    if (hasEnded) clearTimeout(timer)
    else timers.push(timer)
    return timer
  }
  Object.assign(globalThis, { [name]: beginAndKeep })
}

/** Also those that are set from now on. */
export function endTimers(): void {
  hasEnded = true
  for (const timer of timers) clearTimeout(timer)
}
