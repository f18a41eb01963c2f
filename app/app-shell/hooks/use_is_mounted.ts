import { type RefObject, useEffect, useRef } from 'react'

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
