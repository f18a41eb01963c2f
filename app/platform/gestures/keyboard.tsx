import { type ComponentProps, useEffect, useState } from 'react'
import { Keyboard, TextInput } from 'react-native'
import { KeyboardAwareScrollView as SystemScrollView } from 'react-native-keyboard-controller'

export { KeyboardAvoidingView, KeyboardProvider } from 'react-native-keyboard-controller'

/** As in `ScrollView`, a tap beside the field is a press. */
export const KeyboardAwareScrollView = (props: ComponentProps<typeof SystemScrollView>) => (
  <SystemScrollView keyboardShouldPersistTaps="handled" {...props} />
)

export const dismissKeyboard = () => Keyboard.dismiss()

export function useKeyboardIsOpen(): boolean {
  const [isOpen, setIsOpen] = useState(() => Keyboard.isVisible())
  useEffect(() => {
    const subscriptions = [
      Keyboard.addListener('keyboardDidShow', () => setIsOpen(true)),
      Keyboard.addListener('keyboardDidHide', () => setIsOpen(false)),
    ]
    return () => {
      for (const subscription of subscriptions) subscription.remove()
    }
  }, [])
  return isOpen
}

/** Whether somebody writes somewhere. */
export const hasFocusedField = (): boolean => !!TextInput.State.currentlyFocusedInput()

/** For a view whose presses leave the focus where it is. On phones `keyboardShouldPersistTaps` sees to that. */
export const keepsFieldFocused: object = {}
