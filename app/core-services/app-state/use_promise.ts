import { useCallback, useState } from 'react'

/** Runs a work when `resolve` is called, and holds what came of it. A failure goes to whoever called. */
export function usePromise<Result>(work: () => Promise<Result>) {
  const [value, setValue] = useState<Result>()
  const [pending, setPending] = useState(0)

  const resolve = useCallback(async (): Promise<Result> => {
    setPending((count) => count + 1)
    try {
      const result = await work()
      setValue(() => result)
      return result
    } finally {
      setPending((count) => count - 1)
    }
  }, [work])

  return { value, isPending: pending > 0, resolve }
}
