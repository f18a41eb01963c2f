import { hashKey, type Query, type QueryKey } from '@tanstack/react-query'
import { isPassingFailure } from '../requests/passing_failure'
import { cache } from './query_client'

/** The client has tried twice by then. */
export const retryOnce = (failures: number, error: unknown) => failures < 1 && isPassingFailure(error)

/** Marks reads whose failures are handed to the screen as an answer without `data`. */
export const answersWithFailures = { answersWithFailures: true }

const isFailure = (answer: unknown) => !(answer as { data?: unknown } | null | undefined)?.data

/** Lies in the cache where an answer would. */
export class FailedRead<Value = unknown> {
  readonly failure: unknown
  /** What stands in for the answer. */
  readonly value: Value | undefined
  constructor(failure: unknown, value?: Value) {
    this.failure = failure
    this.value = value
  }
}

const isFailedRead = (held: unknown): boolean =>
  held instanceof FailedRead || (held as { pages?: unknown[] } | undefined)?.pages?.[0] instanceof FailedRead

const entryOf = (key: QueryKey) => cache.getQueryCache().get(hashKey(key))

export function holdsAnswer(key: QueryKey): boolean {
  const data = cache.getQueryData(key)
  return data !== undefined && !isFailedRead(data)
}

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
    const mayPass = isPassingFailure(failure)
    const isFirstTry = entryOf(key)?.state.fetchFailureCount === 0
    if ((holdsAnswer(key) && (mayPass || keepsAnswer)) || (mayPass && isFirstTry)) throw failure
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

function holdsFailure(query: Query): boolean {
  const { data, error, status } = query.state
  if (isFailedRead(data)) return true
  if (status === 'error' && (data === undefined || !isPassingFailure(error))) return true
  if (!query.meta?.['answersWithFailures'] || data === undefined) return false
  const { pages = [data] } = (data ?? {}) as { pages?: unknown[] }
  return pages.some(isFailure)
}

/** When the read failed whose failure is held; an entry that holds none never has. */
export function failedAt(query: Query): number {
  const { dataUpdatedAt, errorUpdatedAt, fetchStatus } = query.state
  return holdsFailure(query) && fetchStatus === 'idle' ? Math.max(dataUpdatedAt, errorUpdatedAt) : Infinity
}

/** Forgets every failure; the screens that show one ask again. */
export const resetFailedReads = (): Promise<void> => cache.resetQueries({ predicate: holdsFailure })

/** Forgets one read alone; a screen that shows it asks again. */
export const dropCachedRead = (key: QueryKey): Promise<void> => cache.resetQueries({ queryKey: key, exact: true })
