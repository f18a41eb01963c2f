import { useMutation } from '@tanstack/react-query'
import { useSingleFlight } from '../../service/requests/single_flight'

/** One press makes one. A failure goes to the screen's error view; who has left the form isn't led anywhere. */
export function useCreation<Result>(create: () => Promise<Result>, onSuccess: (result: Result) => void) {
  const { mutateAsync, ...mutation } = useMutation({ mutationFn: create, throwOnError: true })
  return { ...mutation, mutate: useSingleFlight(() => mutateAsync(undefined, { onSuccess })) }
}
