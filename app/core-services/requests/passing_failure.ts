import { UnreadableAnswerError } from './read_answer'
import { isRetryableAuthError, MaintenanceModeError, NetworkError, RateLimitError, statusOf } from './request_errors'

/** Errors that have lost their response on the way may still name its status. Other digits are ids and addresses. */
const namedStatus = (error: unknown) => Number(/(?:HTTP|response) (\d{3})\b/.exec((error as Error)?.message)?.[1])

/**
 * No network, an outage, a busy service, an unreadable answer or a token that had to be renewed first: what failed may
 * work later, and nothing is known about the login or about the records that were asked for.
 */
export function isPassingFailure(error: unknown): boolean {
  if (NetworkError.check(error) || error instanceof MaintenanceModeError || isRetryableAuthError(error)) return true
  if (error instanceof UnreadableAnswerError) return true
  const status = statusOf(error) ?? namedStatus(error)
  return status === 408 || status === 429 || status >= 500
}

/** The service has answered, and will answer the same again. */
export const isRefusal = (error: unknown): boolean => statusOf(error) !== undefined && !isPassingFailure(error)

/** Whether a write that failed so may have been carried out all the same: only its answer was lost. */
export const mayHaveArrived = (error: unknown): boolean =>
  isPassingFailure(error) &&
  !isRetryableAuthError(error) &&
  !(error instanceof RateLimitError) &&
  statusOf(error) !== 429
