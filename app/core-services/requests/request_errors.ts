import { AnsweredError, ResponseError } from './response_error'

export * from './auth_errors'
export { HttpError, messageForPeople, ResponseError } from './response_error'

/** The base of failures that say whether the request may be sent again. Not to be taken for `HttpError`. */
export class HTTPError extends Error {
  readonly result: unknown
  readonly retryable: boolean

  constructor(message: string, result: unknown, retryable: boolean) {
    super(message)
    this.result = result
    this.retryable = retryable
  }
}

const isResponse = (value: unknown): value is Response =>
  typeof value === 'object' && value !== null && 'status' in value && !(value instanceof Error)

export class NetworkError extends HTTPError {
  static readonly networkErrorMessages = ['Network request failed', 'timeout', 'network', 'ECONNRESET', 'ETIMEDOUT']

  constructor(text: string, result: unknown) {
    super(`[NetworkError] ${text}`, result, true)
    this.name = 'NetworkError'
  }

  static check(value: unknown): boolean {
    if (value instanceof AnsweredError && value.status === 0) return true
    if (value instanceof NetworkError) return true
    if (!(value as Error | undefined)?.message) return false
    // By name, as the error may come from another realm than this module.
    const { name, message } = value as Error
    const lowerCase = message.toLowerCase()
    return (
      name === 'TypeError' && NetworkError.networkErrorMessages.some((text) => lowerCase.includes(text.toLowerCase()))
    )
  }

  static throwOn(value: unknown): void {
    const error = isResponse(value) ? new ResponseError(value) : (value as Error)
    if (NetworkError.check(error)) {
      throw new NetworkError(isResponse(value) ? value.statusText : error.message, value)
    }
    RateLimitError.throwOn(value)
  }
}

export class RateLimitError extends HTTPError {
  /** Seconds that a request may be asked to wait and still be sent again. */
  static readonly RETRY_THRESHOLD = 5
  readonly retryAfter: number

  constructor(text: string, result: unknown, retryAfter: number) {
    super(`[RateLimitError] ${text}`, result, retryAfter <= RateLimitError.RETRY_THRESHOLD)
    this.name = 'RateLimitError'
    this.retryAfter = retryAfter
  }

  static throwOn(value: unknown): void {
    if (isResponse(value) && value.status === 429) {
      throw new RateLimitError(value.statusText, value, Number(value.headers.get('Retry-After')))
    }
  }
}

export class MaintenanceModeError extends HTTPError {
  constructor(text: string, result: unknown) {
    super(`[MaintenanceModeError] ${text}`, result, false)
    this.name = 'MaintenanceModeError'
  }

  static throwOn(value: unknown): void {
    if (isResponse(value) && value.status === 503) throw new MaintenanceModeError(value.statusText, value)
  }
}

export class AbortError extends Error {
  constructor(message: string) {
    super(message)
    this.name = 'AbortError'
  }
}

export const isRetryable = (value: unknown) => value instanceof HTTPError && value.retryable

/** The status of the answer that a failure came from, whichever class it is; nothing when there was no answer. */
export function statusOf(error: unknown): number | undefined {
  const { status, response, result } = (error ?? {}) as Record<string, unknown>
  if (typeof status === 'number') return status
  if (response) return statusOf(response)
  return result ? statusOf(result) : undefined
}

/** For a deletion: another phone was first, or the answer to this one's was lost. */
export function unlessGone(failure: unknown): void {
  if (statusOf(failure) !== 404) throw failure
}
