import { Text, type TextProps } from 'react-native'
import { useScaledStyle } from './scaled_text'

export const NativeText = (props: TextProps) => <Text {...props} style={useScaledStyle(props)} />
