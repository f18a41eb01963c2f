import { useEffect, useRef } from 'react'

/** What the value was when the component was drawn the time before. Nothing needs it now. */
export function usePrevious<Value>(value: Value): Value | undefined {
  const previous = useRef<Value>(undefined)
  useEffect(() => {
    previous.current = value
  })
  return previous.current
}
