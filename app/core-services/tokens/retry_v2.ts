import { LogManager } from '../monitoring/log_manager'
import { tryAfterPause } from '../requests/pause'
import {
  AppTokenExpiredError,
  HttpError,
  isRetryable,
  isRetryableAuthError,
  NetworkError,
  ResponseError,
  TokenExpiredError,
} from '../requests/request_errors'

export function isRetryableError(error: unknown): boolean {
  if (!error) return false
  if (isRetryableAuthError(error) || isRetryable(error)) return true
  if (error instanceof ResponseError || error instanceof HttpError) {
    const { status } = error
    if (status === 429) return true
    if (status >= 400 && status <= 599) return status >= 500
  }
  return NetworkError.check(error)
}

interface RetryV2Options {
  /** Further attempts after the first. */
  retries?: number
  /** Milliseconds before the first further attempt; each later one waits as much longer, up to `maxDelay`. */
  delay?: number
  maxDelay?: number
  shouldRetry?: (error: unknown) => boolean
  onRetry?: (error: unknown, attempt: number) => void
  /** Where it is given, an expired token leads at once to an attempt with a refreshed one. */
  tokenProvider?: unknown
}

const isTokenExpired = (error: unknown) => error instanceof TokenExpiredError || error instanceof AppTokenExpiredError

const logAttempt = (error: unknown, attempt: number) =>
  LogManager.info('retry', `Retry attempt ${attempt} failed:`, { error })

/** Runs one attempt of a request, and further ones after failures that may pass. */
export async function retryV2<Result>(
  send: (refresh: boolean) => Promise<Result>,
  options: RetryV2Options = {},
): Promise<Result> {
  const { retries = 1, delay = 1000, maxDelay = 5000 } = options
  const { shouldRetry = isRetryableError, onRetry = logAttempt, tokenProvider } = options

  async function tryFrom(attempt: number, refresh: boolean): Promise<Result> {
    try {
      return await send(refresh)
    } catch (error) {
      onRetry(error, attempt)
      if (attempt > retries) throw error
      if (tokenProvider && isTokenExpired(error) && !refresh) return tryFrom(attempt + 1, true)
      if (!shouldRetry(error) || (refresh && isTokenExpired(error))) throw error
      return tryAfterPause(Math.min(delay * attempt, maxDelay), () => tryFrom(attempt + 1, refresh))
    }
  }
  if (retries < 0) throw new Error('Max retries reached')
  return tryFrom(1, false)
}
