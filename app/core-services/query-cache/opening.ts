import { hashKey, type Query, type QueryKey } from '@tanstack/react-query'
import { createContext, createElement, type ReactNode, useContext, useEffect, useState } from 'react'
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
 * What a screen, or a part of it, has asked for since it was opened, or began anew after a failure. It lies above all
 * that waits, since React forgets what a component knew that is not drawn yet. That may befall a part as a whole:
 * so its screen knows its questions, too.
 */
class Opening {
  private readonly questions = new Map<string, number>()
  private readonly screen: Opening | undefined

  constructor(screen?: Opening) {
    this.screen = screen
  }

  /** Gives the time of the first question. */
  ask(hash: string): number {
    const askedAt = this.questions.get(hash) ?? this.screen?.ask(hash) ?? Date.now()
    this.questions.set(hash, askedAt)
    return askedAt
  }

  forget(hash: string): void {
    this.questions.delete(hash)
    this.screen?.forget(hash)
  }

  close(): void {
    for (const hash of this.questions.keys()) this.forget(hash)
  }
}

const OpeningContext = createContext(new Opening())

interface NewOpeningProps {
  /** It has nothing to do with what lies around it. */
  ofScreen?: boolean
  children?: ReactNode
}

export function NewOpening({ ofScreen = false, children }: NewOpeningProps) {
  const around = useContext(OpeningContext)
  const [opening] = useState(() => new Opening(ofScreen ? undefined : around))
  useEffect(() => () => opening.close(), [opening])
  return createElement(OpeningContext, { value: opening }, children)
}

/** A failure from before the question has answered somebody else. While it lies there, nobody asks again. */
function dropOldFailure(hash: string, askedAt: number, isAwaited: boolean): void {
  const held = cache.getQueryCache().get(hash)
  if (!held || failedAt(held) >= askedAt) return
  if (held.getObserversCount() === 0) cache.getQueryCache().remove(held)
  else if (isAwaited) held.reset()
}

/** To be called before the read under this key, for which the screen may wait. Gives its `staleTime`. */
export function useQuestion(key: QueryKey, isAwaited = false): (entry: Entry) => number {
  const opening = useContext(OpeningContext)
  const hash = hashKey(key)
  useEffect(() => () => opening.forget(hash), [opening, hash])
  const askedAt = opening.ask(hash)
  dropOldFailure(hash, askedAt, isAwaited)
  return (entry) => freshTime(entry, askedAt)
}

/** The same for any number of reads that throw their failures. */
export function useQuestions(keys: QueryKey[]): void {
  const opening = useContext(OpeningContext)
  for (const key of keys) dropOldFailure(hashKey(key), opening.ask(hashKey(key)), true)
}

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
