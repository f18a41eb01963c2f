import { useEffect, useState } from 'react'
import { Keyboard, TextInput } from 'react-native'

export { KeyboardAvoidingView, KeyboardAwareScrollView, KeyboardProvider } from 'react-native-keyboard-controller'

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
