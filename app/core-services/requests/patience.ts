// Whoever has sent a form may stop waiting for it: their patience ends, told by a signal, and the write with all that it
// still asks for. But no request says to which write it belongs. It is the one that begins it without a pause, or else the
// only one that runs: of several, none ends for another's sake.
import { inSession } from '../app-state/late_answers'
import { type RequestOptions, timeIsOver } from './send'

/** The forms' writes on their way, each by the signal of the patience for it. */
const running = new Set<AbortSignal>()
/** While a write takes a step, up to its first pause. */
let beginning: AbortSignal | undefined

const owner = () => beginning ?? (running.size === 1 ? [...running][0] : undefined)

export const endOf = (signal: AbortSignal): Promise<void> =>
  new Promise((resolve) => {
    if (signal.aborted) resolve()
    else signal.addEventListener('abort', () => resolve(), { once: true })
  })

/** Fails with the end of the patience, as if the time of what was asked were over. */
export const unlessOver = <Result>(signal: AbortSignal, work: Promise<Result>): Promise<Result> =>
  Promise.race([work, endOf(signal).then(() => Promise.reject(timeIsOver()))])

/** Takes a step of a write. */
export function ownedBy<Result>(signal: AbortSignal, begin: () => Result): Result {
  const before = beginning
  beginning = signal
  try {
    return begin()
  } finally {
    beginning = before
  }
}

/** Carries out a form's write. */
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
  // What the write sends next would go out in the next person's name.
  return isRead ? inSession(ask) : ask()
}
