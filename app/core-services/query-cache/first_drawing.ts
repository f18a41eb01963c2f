import type { Query } from '@tanstack/react-query'
import { cache } from './query_client'

/** For so long the library takes the answer of a read that holds the screen up for new. */
const FRESH_TIME = 1000

/** An answer that has lain undrawn for longer belonged to a screen that was left. */
const LONGEST_WAIT = 15_000

type Entry = Pick<Query, 'state' | 'getObserversCount'>

const firstDrawings = new WeakMap<Entry, number>()

function noteDrawing(entry: Entry): void {
  const isDrawn = entry.getObserversCount() > 0 && entry.state.data !== undefined
  if (isDrawn && !firstDrawings.has(entry)) firstDrawings.set(entry, Date.now())
}

// Readers that don't hold the screen up never ask `freshUntilDrawn`, and may have drawn it long before.
cache.getQueryCache().subscribe(({ query }) => noteDrawing(query))

/**
 * The `staleTime` of reads that hold the screen up: the age of their first answer counts from its drawing. A slow
 * phone, or a screen that waits for a further read, draws it seconds after it came, and would ask for it again at once.
 */
export function freshUntilDrawn(entry: Entry): number {
  noteDrawing(entry)
  const wait = (firstDrawings.get(entry) ?? Date.now()) - entry.state.dataUpdatedAt
  return wait > 0 && wait < LONGEST_WAIT ? wait + FRESH_TIME : 0
}
