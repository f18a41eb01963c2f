import { hashKey, type Query, type QueryKey } from '@tanstack/react-query'
import { appEvents, FAILED_READS_RESET } from '../app-state/app_events'
import { isPassingFailure } from '../requests/passing_failure'
import { cache } from './query_client'

/** The client has tried twice by then. */
export const retryOnce = (failures: number, error: unknown) => failures < 1 && isPassingFailure(error)

/** Lies in the cache where an answer would. */
export class FailedRead {
  readonly failure: unknown
  /** Whether the person has been told, and would be again. */
  readonly isTold: boolean
  constructor(failure: unknown, isTold: boolean) {
    this.failure = failure
    this.isTold = isTold
  }
}

export function failedReadIn(held: unknown): FailedRead | undefined {
  const first = (held as { pages?: unknown[] } | undefined)?.pages?.[0] ?? held
  return first instanceof FailedRead ? first : undefined
}

const entryOf = (key: QueryKey) => cache.getQueryCache().get(hashKey(key))

/**
 * What is shown outlives a read that can't be repeated at the moment, a refusal too: somebody may be writing there.
 * `keepsAnswer` lets an answer outlive every failure.
 */
export async function answerOrFailure<Answer>(
  key: QueryKey,
  read: () => Promise<Answer>,
  {
    keepsAnswer = false,
    onFailure,
  }: { keepsAnswer?: boolean; onFailure?: ((failure: unknown) => void) | undefined } = {},
): Promise<Answer | FailedRead> {
  const asked = entryOf(key)
  try {
    return await read()
  } catch (failure) {
    const mayPass = isPassingFailure(failure)
    const entry = entryOf(key)
    const isFirstTry = entry?.state.fetchFailureCount === 0
    const held = entry?.state.data
    const heldFailure = failedReadIn(held)?.failure
    const isKept = held !== undefined && (mayPass ? !isPassingFailure(heldFailure) : keepsAnswer && !heldFailure)
    if (isKept || (mayPass && isFirstTry)) throw failure
    // A logout forgets its entries: whoever comes next has asked for nothing.
    if (entry === asked) onFailure?.(failure)
    return new FailedRead(failure, onFailure !== undefined)
  }
}

export function holdsFailure({ state: { data, error, status } }: Pick<Query, 'state'>): boolean {
  return failedReadIn(data) !== undefined || (status === 'error' && (data === undefined || !isPassingFailure(error)))
}

/** When the read failed whose failure is held; an entry that holds none never has. */
export function failedAt(query: Query): number {
  const { dataUpdatedAt, errorUpdatedAt, fetchStatus } = query.state
  return holdsFailure(query) && fetchStatus === 'idle' ? Math.max(dataUpdatedAt, errorUpdatedAt) : Infinity
}

/** Forgets every failure; the screens that show one ask again. */
export function resetFailedReads(): Promise<void> {
  const reading = cache.resetQueries({ predicate: holdsFailure })
  appEvents.emit(FAILED_READS_RESET)
  return reading
}

/** Whoever leaves a failure takes it along: the next opening asks anew. */
export const forgetLeftFailures = () => cache.removeQueries({ type: 'inactive', predicate: holdsFailure })
