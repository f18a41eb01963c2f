import { currentAppState, onAppStateChange } from '@/platform/device/app_state'
import { LogManager } from '../monitoring/log_manager'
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

/** Whether the app was put away, which ends the pause. */
const isPutAwayWithin = (milliseconds: number): Promise<boolean> =>
  new Promise((resolve) => {
    const end = (isAway: boolean) => {
      clearTimeout(timer)
      stopListening()
      resolve(isAway)
    }
    const timer = setTimeout(end, milliseconds, false)
    const stopListening = onAppStateChange((state) => state === 'background' && end(true))
    if (currentAppState() === 'background') end(true)
  })

const pause = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds))

/**
 * Runs one attempt of a request, and further ones after failures that may pass. Behind its lock Android holds all timers
 * until the app is in front again: when the app is put away during a pause, one more attempt goes out at once.
 */
export async function retryV2<Result>(
  send: (refresh: boolean) => Promise<Result>,
  options: RetryV2Options = {},
): Promise<Result> {
  const { retries = 1, delay = 1000, maxDelay = 5000 } = options
  const { shouldRetry = isRetryableError, onRetry = logAttempt, tokenProvider } = options
  let refresh = false
  let wasPutAway = false
  for (let attempt = 1; attempt <= retries + 1; attempt += 1) {
    try {
      return await send(refresh)
    } catch (error) {
      onRetry(error, attempt)
      if (attempt > retries) throw error
      if (tokenProvider && isTokenExpired(error) && !refresh) {
        refresh = true
        continue
      }
      if (!shouldRetry(error) || (refresh && isTokenExpired(error))) throw error
    }
    const time = Math.min(delay * attempt, maxDelay)
    if (wasPutAway) await pause(time)
    else if (await isPutAwayWithin(time)) {
      wasPutAway = true
      // The one that goes out now is not counted among the others.
      attempt -= 1
    }
  }
  throw new Error('Max retries reached')
}
