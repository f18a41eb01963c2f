export { TextInput as NativeTextInput } from 'react-native'
