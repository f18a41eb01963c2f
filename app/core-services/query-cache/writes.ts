import { type QueryKey, useIsMutating, useMutation, useMutationState } from '@tanstack/react-query'
import { useEffect, useRef, useState } from 'react'
import { announce } from '@/platform/device/announce'
import { Alert } from '@/platform/windows/alert'
import { LateAnswerError } from '../app-state/late_answers'
import { alertOops } from '../monitoring/failure_alerts'
import type { Document, Resource } from '../requests/json_api'
import { isPassingFailure, mayHaveArrived } from '../requests/passing_failure'
import { AnsweredError } from '../requests/response_error'
import { heldRecords } from './held_answers'
import { cache } from './query_client'

/** Gives what a try has made whose answer never came, or nothing. */
export type LookUp<Made> = () => Promise<Made | undefined>

/** What a feature says of a write. */
export interface Write<Given, Made = unknown> {
  /** Of one name only one runs, whichever screen has begun it. */
  name: string
  /** `made` is what an earlier try has left behind: change it, make no second one. */
  send: (given: Given, made?: Made) => Promise<Made>
  /**
   * What if the answer is lost? `sendAgain`: a repeated request changes nothing more. Or a look-up, which is prepared
   * before the request goes. Or what to say, where nobody can know.
   */
  ifLost: 'sendAgain' | ((given: Given) => LookUp<Made>) | { say: string }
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

/** A harmless write that failed in passing is repeated after so long. */
const PAUSE = 1000

/** Sends a write, and finds out what became of it. `unanswered` belongs to the form: its next try begins there. */
export async function carryOut<Given, Made>(
  { send, ifLost }: Pick<Write<Given, Made>, 'send' | 'ifLost'>,
  given: Given,
  unanswered: LookUp<Made>[] = [],
): Promise<Made> {
  if (ifLost === 'sendAgain') {
    return send(given).catch(async (failure) => {
      if (!isPassingFailure(failure)) throw failure
      await new Promise((resolve) => setTimeout(resolve, PAUSE))
      return send(given)
    })
  }
  if (typeof ifLost !== 'function') return send(given)
  let made: Made | undefined
  for (const lookUp of unanswered) made ??= await lookUp().catch(unknownEnd)
  const lookUp = ifLost(given)
  unanswered.push(lookUp)
  return send(given, made).catch(async (failure) => {
    if (!mayHaveArrived(failure)) {
      unanswered.pop()
      throw failure
    }
    const found = await lookUp().catch(unknownEnd)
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
    if (error instanceof UnknownEndError) return UNKNOWN_END
    if (typeof ifLost === 'object' && mayHaveArrived(error)) return ifLost.say
    return typeof failure === 'string' ? failure : failure(error)
  }
  const message = await textOf()
  if (message) alertOops(message, error, onClose)
}

/** What a form shows of its write, and how the person stops waiting for it. */
export interface Sending {
  isSending: boolean
  /** The form is free again, with all that was typed. The write goes on: its end is told, and the next try waits for it. */
  stopWaiting: () => void
}

interface Try<Given> {
  given: Given
  isLeftAlone?: boolean
  /** Once it has worked, while what it has changed is read again: nothing is left to send then. */
  finish?: () => void
}

/** Whether a write is on its way, whichever screen has begun it. */
export const isBeingSent = (name: string): boolean => cache.isMutating({ mutationKey: ['write', name] }) > 0
export const useIsBeingSent = (name: string): boolean => useIsMutating({ mutationKey: ['write', name] }, cache) > 0

/** So long a sheet needs to be gone. Until then a press would send again what it holds. */
const CLOSING_TIME = 1000

/** `onDone` closes what the write stood in. It isn't called once that has gone. */
export function useWrite<Given = void, Made = unknown>(write: Write<Given, Made>, onDone?: (made: Made) => void) {
  const { name, thenRead } = write
  const unanswered = useRef<LookUp<Made>[]>([])
  const latest = useRef<Try<Given>>(undefined)
  const [leftAlone, setLeftAlone] = useState(0)
  const mutationKey = ['write', name]
  const { mutate, reset, isSuccess, isError, variables } = useMutation(
    {
      mutationKey,
      scope: { id: name },
      mutationFn: ({ given }: Try<Given>) => carryOut(write, given, unanswered.current),
      onSuccess(made, tried) {
        tried.finish = () => onDone?.(made)
        // What is sent next is meant to be another one, unless the form still stands there with what it holds.
        if (!tried.isLeftAlone) unanswered.current = []
        if (!tried.isLeftAlone) tellSuccess(write, tried.given)
        else if (tried === latest.current) Alert.alert('Done after all', 'What you sent has arrived.')
      },
      async onError(error, tried) {
        if (!tried.isLeftAlone || tried === latest.current) await tellFailure(write, error)
      },
      async onSettled(_made, error, tried) {
        if (!(error instanceof LateAnswerError)) await thenRead?.()
        if (tried.isLeftAlone) setLeftAlone((count) => count - 1)
      },
    },
    cache,
  )
  const isOver = isSuccess && !!onDone && !variables.isLeftAlone
  useEffect(() => {
    if (!isOver) return undefined
    const timer = setTimeout(reset, CLOSING_TIME)
    return () => clearTimeout(timer)
  }, [isOver, reset])
  const isSending = useIsMutating({ mutationKey }, cache) > leftAlone || isOver

  function send(given: Given): void {
    if (isOver || cache.isMutating({ mutationKey }) > leftAlone) return
    const tried: Try<Given> = { given }
    latest.current = tried
    mutate(tried, onDone && { onSuccess: (made) => tried.isLeftAlone || onDone(made) })
  }
  function stopWaiting(): void {
    const tried = latest.current
    if (!tried || tried.isLeftAlone || isOver) return
    tried.isLeftAlone = true
    setLeftAlone((count) => count + 1)
    tried.finish?.()
  }
  return { isSending, hasFailed: isError, send, stopWaiting }
}

type Choice<Value> = Pick<Write<Value>, 'name' | 'send' | 'failure'> & { thenRead: () => Promise<unknown> }

/** A setting that shows a press at once, sends them one after another, and ends on what the service has: on `read`. */
export function useChoice<Value>(read: Value, { name, thenRead, ...write }: Choice<Value>) {
  const choice = { ...write, ifLost: 'sendAgain' } as const
  const mutationKey = ['write', name]
  const { mutate } = useMutation(
    {
      mutationKey,
      scope: { id: name },
      mutationFn: ({ chosen }: { chosen: Value }) => carryOut(choice, chosen),
      onError: (error) => tellFailure(choice, error),
      onSettled: thenRead,
    },
    cache,
  )
  const filters = { mutationKey, status: 'pending' as const }
  const pressed = useMutationState({ filters, select: ({ state }) => state.variables as { chosen: Value } }, cache)
  const [latest = { chosen: read }] = pressed.slice(-1)
  return {
    value: latest.chosen,
    isSaving: pressed.length > 0,
    choose: (chosen: Value) => mutate({ chosen }),
  }
}

/** For `failure`: what the service says about refused input is for people to read. */
export const refusalOr = (message: string) => async (error: unknown) =>
  (error instanceof AnsweredError && error.status === 422 && (await error.errors())) || message

/** A look-up for a new record: one that no list held under `listKey` has by now, and that is meant. */
export function newRecordIn<Record extends Resource>(
  listKey: QueryKey,
  read: () => Promise<Document<Record[]>>,
  isMeant: (record: Record) => boolean,
): LookUp<Record> {
  const known = new Set(heldRecords({ queryKey: listKey }).map(({ id }) => id))
  return async () => (await read()).data.find((record) => !known.has(record.id) && isMeant(record))
}
