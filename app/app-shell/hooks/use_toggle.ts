import { useCallback, useState } from 'react'

export function useToggle(initial: boolean) {
  const [value, setValue] = useState(initial)
  const enable = useCallback(() => setValue(true), [])
  const disable = useCallback(() => setValue(false), [])
  return { value, enable, disable }
}

export function useModal(initiallyVisible = false) {
  const { value: isVisible, enable: open, disable: close } = useToggle(initiallyVisible)
  return { isVisible, open, close }
}
