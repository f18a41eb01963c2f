import { httpFetch } from '@/platform/network/http'
import { appEvents, SERVICE_ANSWERED } from '../app-state/app_events'
import { Uri } from './uri'

/** As iOS has it. Android's own client would wait for ever, and with it whoever looks at a loader. */
export const defaultTimeLimit = 60_000

/** The HTTP client's options, and one of our own. */
export interface RequestOptions extends Omit<RequestInit, 'headers'> {
  headers?: Record<string, string>
  /** Milliseconds until a request without an answer counts as failed for lack of network. */
  timeLimit?: number
}

export const timeIsOver = () => new TypeError('Network request timed out')

/** Fails once so many milliseconds have passed. What is awaited goes on, for whoever else wants it. */
export function inTime<Answer>(timeLimit: number, answer: Promise<Answer>, failure = timeIsOver): Promise<Answer> {
  const { promise: end, reject } = Promise.withResolvers<never>()
  const timer = setTimeout(() => reject(failure()), timeLimit)
  return Promise.race([answer, end]).finally(() => clearTimeout(timer))
}

/** Sends a request with the default headers and resolves to the response, whatever its status. */
export async function send(address: string, options: RequestOptions = {}): Promise<Response> {
  const isForm = options.body instanceof FormData
  // A picture may take its time on a bad network.
  const { timeLimit = isForm ? undefined : defaultTimeLimit, ...rest } = options
  const headers = await Uri.headers(options.headers)
  // Only the system knows how it marks the parts of a form.
  if (isForm) delete headers['Content-Type']
  const init: RequestInit = { ...rest, headers }
  // Browsers refuse "patch", though they take "post" and "get".
  if (options.method) init.method = options.method.toUpperCase()
  const response = await (timeLimit ? sendWithin(timeLimit, address, init) : httpFetch(address, init))
  // Of the others nobody knows how far they have come.
  if (response.status < 500) appEvents.emit(SERVICE_ANSWERED)
  return response
}

/** Sends a request as it is. Without an answer in so many milliseconds it fails like a lost network. */
export async function sendWithin(timeLimit: number, address: string, init: RequestInit): Promise<Response> {
  const controller = new AbortController()
  const cancel = () => controller.abort()
  let timedOut = false
  const timer = setTimeout(() => {
    timedOut = true
    controller.abort()
  }, timeLimit)
  if (init.signal?.aborted) cancel()
  init.signal?.addEventListener('abort', cancel)
  try {
    return await httpFetch(address, { ...init, signal: controller.signal })
  } catch (error) {
    throw timedOut ? timeIsOver() : error
  } finally {
    clearTimeout(timer)
    init.signal?.removeEventListener('abort', cancel)
  }
}
