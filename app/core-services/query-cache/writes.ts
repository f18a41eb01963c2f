import { type MutationFilters, replaceEqualDeep, useIsMutating, useMutation } from '@tanstack/react-query'
import { useEffect, useRef } from 'react'
import { announce } from '@/platform/device/announce'
import { inSession, LateAnswerError } from '../app-state/late_answers'
import { sessionGeneration } from '../app-state/session_control'
import { alertOops } from '../monitoring/failure_alerts'
import { isPassingFailure, mayHaveArrived } from '../requests/passing_failure'
import { endOf, ownedBy, withPatience } from '../requests/patience'
import { AnsweredError } from '../requests/response_error'
import { retryV2 } from '../tokens/retry_v2'
import { cache } from './query_client'

/** Gives what a try has made whose answer never came, or nothing. */
export type LookUp<Made> = () => Promise<Made | undefined>

/** What a feature says of a write. */
export interface Write<Given, Made = unknown> {
  /** Of one name only one runs, whichever screen has begun it. */
  name: string
  /**
   * `made` is what an earlier try has left behind: change it, make no second one. A write that carries out others hands
   * `patience` on to them.
   */
  send: (given: Given, made?: Made, patience?: AbortSignal) => Promise<Made>
  /**
   * What if the answer is lost? `sendAgain`: a repeated request changes nothing more. Or a look-up, which is prepared
   * before the request goes. Or what to say, where nobody can know.
   */
  ifLost: 'sendAgain' | ((given: Given) => LookUp<Made> | Promise<LookUp<Made>>) | { say: string }
  /** What has come about, for who can't see it. Usually it is only called done. */
  success?: string | ((given: Given) => string)
  /** Nothing, where the person has been told already. */
  failure?: string | ((error: unknown) => string | undefined | Promise<string | undefined>)
  /** Reads again what shows it: well or not, and also when the screen has gone. */
  thenRead?: () => unknown
}

/** Neither the write nor its look-up had an answer. */
class UnknownEndError extends Error {}

const unknownEnd = (): never => {
  throw new UnknownEndError()
}

/**
 * Sends a write, and finds out what became of it. `unanswered` are earlier tries of the same: it begins there. Once
 * `patience` is aborted it sends nothing more.
 */
export async function carryOut<Given, Made>(
  { send, ifLost }: Pick<Write<Given, Made>, 'send' | 'ifLost'>,
  given: Given,
  unanswered: LookUp<Made>[] = [],
  patience = new AbortController().signal,
): Promise<Made> {
  const generation = sessionGeneration()
  function begin(made?: Made): Promise<Made> {
    if (patience.aborted) unknownEnd()
    // It would go out in the name of whoever has signed in meanwhile.
    if (generation !== sessionGeneration()) throw new LateAnswerError()
    return ownedBy(patience, () => send(given, made, patience))
  }
  const resultOf = (lookUp: LookUp<Made>) => ownedBy(patience, lookUp).catch(unknownEnd)

  if (ifLost === 'sendAgain') {
    return retryV2(() => begin(), { shouldRetry: (failure) => !patience.aborted && isPassingFailure(failure) })
  }
  if (typeof ifLost !== 'function') return begin()
  let made: Made | undefined
  for (const lookUp of unanswered) made ??= await resultOf(lookUp)
  const lookUp = await ownedBy(patience, () => ifLost(given))
  unanswered.push(lookUp)
  return begin(made).catch(async (failure) => {
    if (!mayHaveArrived(failure)) {
      unanswered.pop()
      throw failure
    }
    const found = await resultOf(lookUp)
    if (found === undefined) throw failure
    return found
  })
}

const UNKNOWN_END = 'We couldn’t find out whether this has worked. Please try again: nothing is done twice.'

const tellSuccess = <Given, Made>({ success = 'Done' }: Write<Given, Made>, given: Given) =>
  announce(typeof success === 'string' ? success : success(given))

export async function tellFailure<Given, Made>(
  { ifLost, failure = 'Something went wrong. Please try again.' }: Pick<Write<Given, Made>, 'ifLost' | 'failure'>,
  error: unknown,
  onClose?: () => void,
): Promise<void> {
  // Nobody is there any more, and `failure` may tell in its own way.
  if (error instanceof LateAnswerError) return
  const textOf = () => {
    const isUnknown = error instanceof UnknownEndError
    if (typeof ifLost === 'object' && (isUnknown || mayHaveArrived(error))) return ifLost.say
    if (isUnknown) return UNKNOWN_END
    return typeof failure === 'string' ? failure : failure(error)
  }
  const message = await textOf()
  if (message) alertOops(message, error, onClose)
}

/** What a form shows of its write, and how the person stops waiting for it. */
export interface Sending {
  isSending: boolean
  /** The form is free at once, with all that was typed: the write ends as one whose answer was lost. */
  stopWaiting: () => void
}

interface Try<Given, Made> {
  given: Given
  unanswered: LookUp<Made>[]
  patience: AbortController
}

/** Whether a write is on its way, whichever screen has begun it. */
export const isBeingSent = (name: string): boolean => cache.isMutating({ mutationKey: ['write', name] }) > 0
export const useIsBeingSent = (name: string): boolean => useIsMutating({ mutationKey: ['write', name] }, cache) > 0

/** By then nobody goes on with a try whose answer was lost: the same is meant to be another one. */
const MEMORY_OF_TRIES = 3600_000

/** So long a sheet needs to be gone. Until then a press would send again what it holds. */
const CLOSING_TIME = 1000

/** `onDone` closes what the write stood in. It isn't called once that has gone. */
export function useWrite<Given = void, Made = unknown>(write: Write<Given, Made>, onDone?: (made: Made) => void) {
  type Tried = Try<Given, Made>
  const { name, thenRead } = write
  const latest = useRef<Tried>(undefined)
  const mutationKey = ['write', name]
  const { mutate, reset, isSuccess, isError } = useMutation(
    {
      mutationKey,
      // A form that is opened again goes by what the last one has tried.
      gcTime: Number.POSITIVE_INFINITY,
      mutationFn: ({ given, unanswered, patience }: Tried) =>
        inSession(() =>
          Promise.race([
            withPatience(patience.signal, () => carryOut(write, given, unanswered, patience.signal)),
            endOf(patience.signal).then(unknownEnd),
          ]),
        ),
      onSuccess(_made, { given, unanswered }) {
        // What is sent next is meant to be another one.
        unanswered.length = 0
        tellSuccess(write, given)
      },
      onError: (error) => tellFailure(write, error),
      async onSettled(_made, error, { patience }) {
        if (!(error instanceof LateAnswerError)) await Promise.race([thenRead?.(), endOf(patience.signal)])
      },
    },
    cache,
  )
  const isOver = isSuccess && !!onDone
  useEffect(() => {
    if (!isOver) return undefined
    const timer = setTimeout(reset, CLOSING_TIME)
    return () => clearTimeout(timer)
  }, [isOver, reset])
  const isSending = useIsBeingSent(name) || isOver

  const findTries = (which: MutationFilters) =>
    cache
      .getMutationCache()
      .findAll({ mutationKey, ...which })
      .flatMap(({ state }) => (state.variables as Tried | undefined) ?? [])
  const remembered: MutationFilters = { predicate: ({ state }) => Date.now() - state.submittedAt < MEMORY_OF_TRIES }

  function send(given: Given): void {
    if (isOver || isBeingSent(name)) return
    // A form goes on with its own tries; one that was opened anew, with those of the same.
    const isSame = (tried: Tried) => replaceEqualDeep(tried.given, given) === tried.given
    const { unanswered = [] } = latest.current ?? findTries(remembered).findLast(isSame) ?? {}
    latest.current = { given, unanswered, patience: new AbortController() }
    mutate(latest.current, onDone && { onSuccess: onDone })
  }
  const stopWaiting = () => findTries({ status: 'pending' }).at(-1)?.patience.abort()
  return { isSending, hasFailed: isError, send, stopWaiting }
}

/** For `failure`: what the service says about refused input is for people to read. */
export const refusalOr = (message: string) => async (error: unknown) =>
  (error instanceof AnsweredError && error.status === 422 && (await error.errors())) || message
