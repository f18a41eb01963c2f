import { inSession } from '../app-state/late_answers'
import { type RequestOptions, timeIsOver } from './send'

/** The writes of forms on their way, each by the signal with which its person stops waiting. */
const running = new Set<AbortSignal>()
let beginning: AbortSignal | undefined

/**
 * No request says whose it is. It belongs to the write that begins it without a pause, or else to the only one that runs:
 * of several, none ends for another's sake.
 */
const owner = () => beginning ?? (running.size === 1 ? [...running][0] : undefined)

export const endOf = (signal: AbortSignal): Promise<void> =>
  new Promise((resolve) => {
    if (signal.aborted) resolve()
    else signal.addEventListener('abort', () => resolve(), { once: true })
  })

/** Fails with the end of the patience, as if the time of what was asked were over. */
const unlessOver = <Result>(signal: AbortSignal, work: Promise<Result>): Promise<Result> =>
  Promise.race([work, endOf(signal).then(() => Promise.reject(timeIsOver()))])

/** Begins what belongs to a write. */
export function ownedBy<Result>(signal: AbortSignal, begin: () => Result): Result {
  const before = beginning
  beginning = signal
  try {
    return begin()
  } finally {
    beginning = before
  }
}

/** Until its end, what this write asks for ends with the patience for it. */
export function withPatience<Result>(signal: AbortSignal, write: () => Promise<Result>): Promise<Result> {
  running.add(signal)
  return write().finally(() => running.delete(signal))
}

/** For what a write waits for beside its requests. */
export function whilePatient<Result>(work: Promise<Result>): Promise<Result> {
  const signal = owner()
  return inSession(() => (signal ? unlessOver(signal, work) : work))
}

/** A request that ends with the patience for its write, which then sends nothing more. */
export function sendPatiently(
  options: RequestOptions,
  send: (options: RequestOptions) => Promise<Response>,
): Promise<Response> {
  const signal = owner()
  if (!signal) return send(options)
  const isRead = (options.method ?? 'GET') === 'GET'
  // Screens read, too, while a write that was given up comes to its end.
  if (signal.aborted) return isRead && !beginning ? send(options) : Promise.reject(timeIsOver())
  const ask = () => unlessOver(signal, send({ signal, ...options }))
  // What comes next would go out in the next person's name.
  return isRead ? inSession(ask) : ask()
}
