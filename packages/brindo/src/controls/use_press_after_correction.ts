import { useLayoutEffect, useRef } from 'react'
import { Platform, TextInput } from 'react-native'

/** Until an iPhone has told of its correction. Nobody feels it. */
const CORRECTION_TIME = 100

/**
 * For buttons that send what is written. An iPhone corrects the last word only when its field is left, even if that was
 * emptied before. With `staysInField` the person goes on writing there.
 */
export function usePressAfterCorrection<Event extends unknown[]>(
  onPress: ((...event: Event) => unknown) | null | undefined,
  { staysInField = false } = {},
): (...event: Event) => void {
  const newest = useRef(onPress)
  useLayoutEffect(() => {
    newest.current = onPress
  })
  const isWaiting = useRef(false)
  return (...event) => {
    // A second tap comes before the button can show that it was pressed.
    if (isWaiting.current) return
    const field = Platform.OS === 'ios' ? TextInput.State.currentlyFocusedInput() : null
    if (!field) {
      onPress?.(...event)
      return
    }
    field.blur()
    if (staysInField) field.focus()
    isWaiting.current = true
    setTimeout(() => {
      isWaiting.current = false
      newest.current?.(...event)
    }, CORRECTION_TIME)
  }
}
