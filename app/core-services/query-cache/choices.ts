import { useMutation, useMutationState } from '@tanstack/react-query'
import { onAppStateChange } from '@/platform/device/app_state'
import { cache } from './query_client'
import { carryOut, tellFailure, type Write } from './writes'

type Choice<Value> = Pick<Write<Value>, 'name' | 'send' | 'failure'> &
  Partial<Pick<Write<Value>, 'ifLost'>> & { thenRead: () => Promise<unknown> }

/** A setting that shows a press at once, sends them one after another, and ends on what the service has: on `read`. */
export function useChoice<Value>(read: Value, { name, thenRead, ...write }: Choice<Value>) {
  type Press = { chosen: Value; hasFailed?: boolean }
  const choice = { ifLost: 'sendAgain' as const, ...write }
  const [sending, reading] = ['send', 'read'].map((step) => ({ mutationKey: ['write', name, step] }))
  // By itself: the next press waits for the answer to this one, and not for its screen to be read again.
  const { mutate: readWhatCameOf } = useMutation({ ...reading, mutationFn: (_press: Press) => thenRead() }, cache)
  const { mutate } = useMutation(
    {
      ...sending,
      scope: { id: name },
      mutationFn: ({ chosen }: Press) => carryOut(choice, chosen),
      onError: (error) => tellFailure(choice, error),
      onSettled: (_made, error, press) => readWhatCameOf({ ...press, hasFailed: !!error }),
    },
    cache,
  )
  const select = ({ state }: { state: { variables?: unknown } }) => state.variables as Press
  const sent = useMutationState({ filters: { ...sending, status: 'pending' }, select }, cache)
  const answered = useMutationState({ filters: { ...reading, status: 'pending' }, select }, cache)
  // A failed press no longer shows: whoever is asked to try again would choose the opposite.
  const latest = sent.at(-1) ?? answered.findLast(({ hasFailed }) => !hasFailed) ?? { chosen: read }
  return {
    value: latest.chosen,
    isSaving: sent.length + answered.length > 0,
    choose: (chosen: Value) => mutate({ chosen }),
  }
}

// A phone may end an app that was put away. The last press that waits for its turn goes out at once, and in its turn once
// more: the one before may arrive after it.
onAppStateChange((state) => {
  if (state !== 'background') return
  const presses = cache
    .getMutationCache()
    .findAll({ predicate: ({ options, state }) => !!options.scope && state.isPaused })
  const lastOfEach = new Map(presses.map((press) => [press.options.scope?.id, press]))
  for (const { options, state } of lastOfEach.values()) {
    options.mutationFn?.(state.variables, { client: cache, meta: undefined }).catch(() => {})
  }
})
