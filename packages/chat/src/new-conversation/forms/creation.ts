import { useMutation } from '@tanstack/react-query'
import { useEffect, useRef } from 'react'
import { useChatNavigation } from '../../routes/chat_routes'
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
  const navigation = useChatNavigation()
  // A push that was tapped meanwhile has led to another conversation. The next press finds this one.
  const goOn = (result: Result) => navigation.isFocused() && onSuccess(result)
  return { ...mutation, mutate: useSingleFlight(() => mutateAsync(undefined, { onSuccess: goOn })) }
}
