import { useIsMounted } from './use_is_mounted'
import { useOneAtATime } from './use_one_at_a_time'

/** For what a form needs before it is sent, such as an upload. Meanwhile the person can still cancel: nothing follows. */
export function useWaiting() {
  const { isRunning: isWaiting, run } = useOneAtATime()
  const isShown = useIsMounted()

  /** `then` isn't called if there is nothing to go on with: the person has been told why. */
  const waitFor = <Ready>(ready: () => Promise<Ready | undefined>, then: (ready: Ready) => void) =>
    run(async () => {
      const outcome = await ready()
      if (outcome && isShown.current) then(outcome)
    })
  return { isWaiting, waitFor }
}
