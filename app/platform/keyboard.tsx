import { Keyboard } from 'react-native'

export { KeyboardAvoidingView, KeyboardAwareScrollView, KeyboardProvider } from 'react-native-keyboard-controller'

export const dismissKeyboard = () => Keyboard.dismiss()
