import { hashKey, type Query, type QueryKey } from '@tanstack/react-query'
import { whenNothingIsDrawn } from '@/platform/device/idle'
import { isPassingFailure } from '../requests/passing_failure'
import { cache } from './query_client'

/** The client has tried twice by then. */
export const retryOnce = (failures: number, error: unknown) => failures < 1 && isPassingFailure(error)

/** Marks reads whose failures are handed to the screen as an answer without `data`. */
export const answersWithFailures = { answersWithFailures: true }

const isFailure = (answer: unknown) => !(answer as { data?: unknown } | null | undefined)?.data

/** Lies in the cache where an answer would. */
export class FailedRead {
  readonly failure: unknown
  constructor(failure: unknown) {
    this.failure = failure
  }
}

const isFailedRead = (held: unknown): boolean =>
  held instanceof FailedRead || (held as { pages?: unknown[] } | undefined)?.pages?.[0] instanceof FailedRead

/**
 * What is shown outlives a read that can't be repeated at the moment: somebody may be writing there. `keepsAnswer` lets
 * it outlive every failure.
 */
export async function answerOrFailure<Answer>(
  key: QueryKey,
  read: () => Promise<Answer>,
  keepsAnswer = false,
): Promise<Answer | FailedRead> {
  try {
    return await read()
  } catch (failure) {
    const { data, fetchFailureCount } = entryOf(key)?.state ?? {}
    const holdsAnswer = data !== undefined && !isFailedRead(data)
    const mayPass = isPassingFailure(failure)
    if ((holdsAnswer && (mayPass || keepsAnswer)) || (mayPass && fetchFailureCount === 0)) throw failure
    return new FailedRead(failure)
  }
}

/**
 * Turns a failed read into its answer. What the screen shows already stays while it merely can't be read again at the
 * moment: somebody may be writing there.
 */
export function answerFor<Answer>(failure: unknown, shown: unknown, toAnswer: () => Answer): Answer {
  if (isPassingFailure(failure) && !isFailure(shown)) throw failure
  return toAnswer()
}

/** Reads whose answer stands in for a failure, until the entry is written again. */
const failuresBehindValues = new WeakMap<object, { failure: unknown; update: number }>()

const entryOf = (key: QueryKey) => cache.getQueryCache().get(hashKey(key))

function failureBehind(query: Query | undefined): unknown {
  const noted = query && failuresBehindValues.get(query)
  return noted && noted.update === query.state.dataUpdateCount ? noted.failure : undefined
}

/** Why the read under this key holds its value for failures, if it does. */
export const failureOfRead = (key: QueryKey): unknown => failureBehind(entryOf(key))

/** As `answerFor`, for answers that don't show whether they stand for a failure. */
export async function readOrValue<Result>(
  key: QueryKey,
  read: () => Promise<Result>,
  valueFor: (failure: unknown) => Result,
): Promise<Result> {
  const query = entryOf(key)
  if (!query) return read().catch(valueFor)
  try {
    const answer = await read()
    failuresBehindValues.delete(query)
    return answer
  } catch (failure) {
    const holdsAnswer = query.state.data !== undefined && !failureBehind(query)
    if (holdsAnswer && isPassingFailure(failure)) throw failure
    failuresBehindValues.set(query, { failure, update: query.state.dataUpdateCount + 1 })
    return valueFor(failure)
  }
}

function holdsFailure(query: Query): boolean {
  const { data, error, status } = query.state
  if (isFailedRead(data) || failureBehind(query)) return true
  if (status === 'error' && (data === undefined || !isPassingFailure(error))) return true
  if (!query.meta?.['answersWithFailures'] || data === undefined) return false
  const { pages = [data] } = (data ?? {}) as { pages?: unknown[] }
  return pages.some(isFailure)
}

const wasAnotherAwaited = (query: Query, since: number) =>
  cache
    .getQueryCache()
    .getAll()
    .filter((other) => other !== query && other.getObserversCount() === 0)
    .some(({ state }) => state.fetchStatus === 'fetching' || state.dataUpdatedAt > since)

/** The next opening of a screen asks again, in place of showing a failure from before. */
function dropIfForgotten(query: Query): void {
  if (!holdsFailure(query)) return
  // A drawing that has met the failure meets it again when it is repeated, or it would begin to wait anew.
  whenNothingIsDrawn(() => {
    const isForgotten = query.getObserversCount() === 0 && query.state.fetchStatus === 'idle'
    if (isForgotten && holdsFailure(query)) cache.getQueryCache().remove(query)
  })
}

/** A component that waits for an answer becomes its reader only when it draws it. */
const DRAWING_TIME = 1500

function dropUnlessDrawn(query: Query): void {
  if (!holdsFailure(query)) return
  const since = Date.now()
  setTimeout(() => {
    // Its screen may be waiting for a further read. On a slow network the two would be dropped in turns, for ever.
    if (query.getObserversCount() === 0 && wasAnotherAwaited(query, since)) dropUnlessDrawn(query)
    else dropIfForgotten(query)
  }, DRAWING_TIME)
}

cache.getQueryCache().subscribe((event) => {
  if (event.type === 'observerRemoved') dropIfForgotten(event.query)
  if (event.type === 'updated') dropUnlessDrawn(event.query)
})

/** For whoever has shown a failure and goes: the next one to open that screen asks again. */
export function dropFailuresWithoutReaders(): void {
  for (const query of cache.getQueryCache().getAll()) dropIfForgotten(query)
}

/** Forgets every failure; the screens that show one ask again. */
export const resetFailedReads = (): Promise<void> => cache.resetQueries({ predicate: holdsFailure })

/** Forgets one read alone; a screen that shows it asks again. */
export const dropCachedRead = (key: QueryKey): Promise<void> => cache.resetQueries({ queryKey: key, exact: true })
