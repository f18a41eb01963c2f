import type { ComponentProps } from 'react'
import { TextInput, type TextStyle } from 'react-native'
import { useScaledStyle } from './scaled_text'

/** A field takes its height from its lines, as it does on the phone, and not an equal share of the column. */
export function NativeTextInput(props: ComponentProps<typeof TextInput>) {
  return <TextInput {...props} style={[fitted, useScaledStyle(props)]} />
}

const fitted = { fieldSizing: 'content', flexBasis: 'auto', minWidth: 0 } as TextStyle
