import { setTimeout as wait } from 'node:timers/promises'

/** Waits for something that happens soon, and fails when it doesn't. */
export async function until(condition: () => unknown): Promise<void> {
  for (const end = performance.now() + 45_000; !condition(); await wait(2)) {
    if (performance.now() > end) throw new Error(`Waited in vain for ${condition}`)
  }
}
