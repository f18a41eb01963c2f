import { type RefObject, useEffect, useRef } from 'react'
import { useOneAtATime } from './use_one_at_a_time'

/** For work that ends late: whether the component is still there. */
export function useIsMounted(): RefObject<boolean> {
  const isMounted = useRef(false)
  useEffect(() => {
    isMounted.current = true
    return () => {
      isMounted.current = false
    }
  }, [])
  return isMounted
}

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
