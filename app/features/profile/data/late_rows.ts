import { useEffect } from 'react'
import { ProfileRowsKey } from '@/core-services/session/person_store_keys'
import { useCurrentPerson } from '@/core-services/session/session_context'
import { changeStoredValue, useAsyncStorage } from '@/core-services/stored-values/use_async_storage'

type StoredRows = Record<string, boolean>

/**
 * Whether a row is there that only an answer tells of. Until that comes it is as it was last time: a row that came up
 * late would push a switch away from under a finger, and lie there itself. Before the first time it is as the guess.
 */
export function useLateRow<Guess extends boolean | undefined>(
  row: string,
  answer: boolean | undefined,
  guess: Guess,
): boolean | Guess {
  const { id } = useCurrentPerson()
  const name = `${row} of ${id}`
  const [known] = useAsyncStorage<StoredRows>(ProfileRowsKey, {})
  useEffect(() => {
    if (answer === undefined || answer === known[name]) return
    changeStoredValue(ProfileRowsKey, (rows) => ({ ...(rows as StoredRows | undefined), [name]: answer }))
  }, [name, answer, known])
  return answer ?? known[name] ?? guess
}
