import type { Query, QueryKey } from '@tanstack/react-query'
import { isPassingFailure } from '../requests/passing_failure'
import { cache } from './query_client'

/** The client has tried twice by then. */
export const retryOnce = (failures: number, error: unknown) => failures < 1 && isPassingFailure(error)

/** Marks reads whose failures are handed to the screen as an answer without `data`. */
export const answersWithFailures = { answersWithFailures: true }

const isFailure = (answer: unknown) => !(answer as { data?: unknown } | null | undefined)?.data

/**
 * Turns a failed read into its answer. What the screen shows already stays while it merely can't be read again at the
 * moment: somebody may be writing there.
 */
export function answerFor<Answer>(failure: unknown, shown: unknown, toAnswer: () => Answer): Answer {
  if (isPassingFailure(failure) && !isFailure(shown)) throw failure
  return toAnswer()
}

function holdsFailure({ meta, state: { data, error, status } }: Query): boolean {
  if (status === 'error' && (data === undefined || !isPassingFailure(error))) return true
  if (!meta?.['answersWithFailures'] || data === undefined) return false
  const { pages = [data] } = (data ?? {}) as { pages?: unknown[] }
  return pages.some(isFailure)
}

/** The next opening of a screen asks again, in place of showing a failure from before. */
function dropFailureWithoutReaders(query: Query, delay: number): void {
  if (!holdsFailure(query)) return
  setTimeout(() => {
    const isForgotten = query.getObserversCount() === 0 && query.state.fetchStatus === 'idle'
    if (isForgotten && holdsFailure(query)) cache.getQueryCache().remove(query)
  }, delay)
}

/** A component that waits for an answer becomes its reader only when it draws it. */
const DRAWING_TIME = 1500

cache.getQueryCache().subscribe((event) => {
  if (event.type === 'observerRemoved') dropFailureWithoutReaders(event.query, 0)
  if (event.type === 'updated') dropFailureWithoutReaders(event.query, DRAWING_TIME)
})

/** For whoever has shown a failure and goes: the next one to open that screen asks again. */
export function dropFailuresWithoutReaders(): void {
  for (const query of cache.getQueryCache().getAll()) dropFailureWithoutReaders(query, 0)
}

/** Forgets one read alone; a screen that shows it asks again. */
export const dropCachedRead = (key: QueryKey): Promise<void> => cache.resetQueries({ queryKey: key, exact: true })
