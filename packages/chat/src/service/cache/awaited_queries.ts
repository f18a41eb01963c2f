// The library's reads for which a part waits, for the app's cache too.
import {
  useSuspenseInfiniteQuery as useThrowingInfiniteQuery,
  useSuspenseQuery as useThrowingQuery,
} from '@tanstack/react-query'
import { type ReactPromise, use, useState } from 'react'

/** React goes on at once where it reads this. */
const nothingToAwait: ReactPromise<unknown> = Object.assign(Promise.resolve(), {
  status: 'fulfilled' as const,
  value: undefined,
})

/**
 * For a hook that throws a promise while there is no answer. Of two parts that throw theirs and have begun at different
 * moments, React tries one after the other, without a pause, until the answers come: on a slow network the phone has
 * hardly time left for a finger. What it reads by `use` it leaves in peace.
 */
function awaited<Hook extends (...given: never[]) => unknown>(read: Hook): Hook {
  function useAwaited(...given: never[]): unknown {
    // Where React has stopped, it goes on with the same promise.
    const [last] = useState({ awaited: nothingToAwait })
    let answer: { result: unknown } | undefined
    try {
      answer = { result: read(...given) }
      // The answer to another choice may still be on its way.
      if (last.awaited.status === 'pending') last.awaited = nothingToAwait
    } catch (thrown) {
      if (!(thrown instanceof Promise)) throw thrown
      last.awaited = thrown
    }
    use(last.awaited)
    if (!answer) throw last.awaited
    return answer.result
  }
  return useAwaited as Hook
}

export const useSuspenseQuery = awaited(useThrowingQuery)
export const useSuspenseInfiniteQuery = awaited(useThrowingInfiniteQuery)
