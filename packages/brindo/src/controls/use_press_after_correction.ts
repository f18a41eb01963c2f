import { useLayoutEffect, useRef } from 'react'
import { Platform, TextInput } from 'react-native'

/** An iPhone corrects the last word when "Send" is pressed, and tells of it a moment later. */
const CORRECTION_TIME = 30

/** For buttons that send a text: it goes out as it then stands in its field. */
export function usePressAfterCorrection<Event extends unknown[]>(
  onPress: ((...event: Event) => unknown) | null | undefined,
): (...event: Event) => void {
  const newest = useRef(onPress)
  useLayoutEffect(() => {
    newest.current = onPress
  })
  return (...event) => {
    if (Platform.OS === 'ios' && TextInput.State.currentlyFocusedInput()) {
      setTimeout(() => newest.current?.(...event), CORRECTION_TIME)
    } else onPress?.(...event)
  }
}
