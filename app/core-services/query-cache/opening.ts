import { hashKey, type Query, type QueryKey } from '@tanstack/react-query'
import { createContext, useContext, useEffect } from 'react'
import { failedAt } from './failed_reads'
import { cache } from './query_client'

/** For so long the library takes the answer of a read that holds the screen up for new. */
const FRESH_TIME = 1000

type Entry = Pick<Query, 'state' | 'getObserversCount'>

const firstDrawings = new WeakMap<Entry, number>()

function noteDrawing(entry: Entry): void {
  const isDrawn = entry.getObserversCount() > 0 && entry.state.data !== undefined
  if (isDrawn && !firstDrawings.has(entry)) firstDrawings.set(entry, Date.now())
}

// Readers that don't hold the screen up open nothing, and may have drawn it long before.
cache.getQueryCache().subscribe(({ query }) => noteDrawing(query))

/**
 * What a screen has asked for since it was opened, or began anew after a failure. It lies above all that waits, since
 * React forgets what a component knew that is not drawn yet.
 */
export class Opening {
  private readonly questions = new Map<string, number>()

  /** Gives the time of the first question. `isAwaited`: the screen waits for its answer. */
  ask(key: QueryKey, isAwaited: boolean): number {
    const hash = hashKey(key)
    const askedAt = this.questions.get(hash) ?? Date.now()
    this.questions.set(hash, askedAt)
    const held = cache.getQueryCache().get(hash)
    // A failure from before has answered somebody else. While it lies there, nobody asks again.
    if (held && failedAt(held) < askedAt) {
      if (held.getObserversCount() === 0) cache.getQueryCache().remove(held)
      else if (isAwaited) held.reset()
    }
    return askedAt
  }

  forget(hash: string): void {
    this.questions.delete(hash)
  }
}

export const OpeningContext = createContext(new Opening())

/** To be called before the read under this key. Gives its `staleTime`. */
export function useQuestion(key: QueryKey, isAwaited = false): (entry: Entry) => number {
  const opening = useContext(OpeningContext)
  const hash = hashKey(key)
  useEffect(() => () => opening.forget(hash), [opening, hash])
  const askedAt = opening.ask(key, isAwaited)
  return (entry) => freshTime(entry, askedAt)
}

/** An answer that has lain undrawn for longer belonged to a screen that was left. */
const LONGEST_WAIT = 15_000

/** For the chat, which has a cache of its own, and no openings. */
export const freshUntilDrawn = (entry: Entry): number => freshTime(entry, Date.now() - LONGEST_WAIT)

/**
 * The age of a first answer counts from its drawing. A slow phone, or a screen that waits for a further read, draws it
 * seconds after it came, and would ask for it again at once.
 */
function freshTime(entry: Entry, askedAt: number): number {
  noteDrawing(entry)
  const { dataUpdatedAt } = entry.state
  const wait = (firstDrawings.get(entry) ?? Date.now()) - dataUpdatedAt
  return wait > 0 && dataUpdatedAt >= askedAt ? wait + FRESH_TIME : 0
}
