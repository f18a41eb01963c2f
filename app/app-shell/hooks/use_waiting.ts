import { type RefObject, useContext, useEffect, useRef } from 'react'
import { ModalContext } from '@/ui-foundation/modal/modal_context'
import { isStillKept } from '@/ui-foundation/modal/unsaved_changes'
import { useOneAtATime } from './use_one_at_a_time'

/** For work that ends late: whether the component is still there. What an iPhone's closed sheet holds slides away first. */
export function useIsShown(): RefObject<boolean> {
  const isShown = useRef(false)
  const isClosed = useContext(ModalContext)?.isClosed ?? false
  useEffect(() => {
    isShown.current = !isClosed
    return () => {
      isShown.current = false
    }
  }, [isClosed])
  return isShown
}

/** For what a form needs before it is sent, such as an upload. Meanwhile the person can still cancel: nothing follows. */
export function useWaiting() {
  const { isRunning: isWaiting, run } = useOneAtATime()
  const isShown = useIsShown()

  /** `then` isn't called if there is nothing to go on with: the person has been told why. */
  const waitFor = <Ready>(ready: () => Promise<Ready | undefined>, then: (ready: Ready) => void) =>
    run(async () => {
      const outcome = await ready()
      if (outcome && (await isStillKept()) && isShown.current) then(outcome)
    })
  return { isWaiting, waitFor }
}
