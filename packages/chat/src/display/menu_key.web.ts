import { useEffect, useEffectEvent, useRef } from 'react'
import type { PressableProps } from 'react-native'

/** A keyboard can't press long: its menu key does what a long press would. Gives the props for what is pressed. */
export function useMenuKey(onLongPress: PressableProps['onLongPress']): object {
  const ref = useRef<HTMLElement>(null)
  const answer = useEffectEvent((event: PointerEvent) => {
    // The mouse keeps the browser's own menu, and a finger that presses long brings this event as well.
    if (!onLongPress || event.button === 2 || event.pointerType === 'touch') return
    event.preventDefault()
    event.stopPropagation()
    onLongPress(event as never)
  })
  useEffect(() => {
    const element = ref.current
    const listener = (event: PointerEvent) => answer(event)
    element?.addEventListener('contextmenu', listener)
    return () => element?.removeEventListener('contextmenu', listener)
  }, [])
  return { ref }
}
