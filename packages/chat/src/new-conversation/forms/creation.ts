import { useMutation } from '@tanstack/react-query'
import { useEffect, useRef } from 'react'
import { useSingleFlight } from '../../service/requests/single_flight'
import type { IsWanted } from '../services_conversation'

/** One press makes one. A failure goes to the screen's error view. Who leaves the form meanwhile gives it up. */
export function useCreation<Result>(
  create: (isWanted: IsWanted) => Promise<Result>,
  onSuccess: (result: Result) => void,
) {
  const isShown = useRef(true)
  useEffect(() => {
    isShown.current = true
    return () => {
      isShown.current = false
    }
  }, [])
  const { mutateAsync, ...mutation } = useMutation({
    mutationFn: () => create(() => isShown.current),
    // The next one must not find what the last one is about to take back.
    scope: { id: 'newConversation' },
    throwOnError: true,
  })
  return { ...mutation, mutate: useSingleFlight(() => mutateAsync(undefined, { onSuccess })) }
}
