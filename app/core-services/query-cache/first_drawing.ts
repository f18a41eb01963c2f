/** For so long the library takes the answer of a read that holds the screen up for new. */
const FRESH_TIME = 1000

/** An answer that has lain undrawn for longer belonged to a screen that was left. */
const LONGEST_WAIT = 15_000

interface Entry {
  state: { dataUpdatedAt: number }
  getObserversCount: () => number
}

const firstDrawings = new WeakMap<Entry, number>()

/**
 * The `staleTime` of reads that hold the screen up: the age of their first answer counts from its drawing. A slow
 * phone, or a screen that waits for a further read, draws it seconds after it came, and would ask for it again at once.
 */
export function freshUntilDrawn(entry: Entry): number {
  if (entry.getObserversCount() > 0 && !firstDrawings.has(entry)) firstDrawings.set(entry, Date.now())
  const wait = (firstDrawings.get(entry) ?? Date.now()) - entry.state.dataUpdatedAt
  return wait > 0 && wait < LONGEST_WAIT ? wait + FRESH_TIME : 0
}
