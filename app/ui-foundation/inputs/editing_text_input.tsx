import { Input, type InputProps } from 'brindo'

const focusedWhenEmpty = ['Street', 'Email', 'Phone number']

/** Begins with the keyboard up when there is something new to fill in. */
export function EditingTextInput(props: InputProps) {
  const isNew = props.value === '' && focusedWhenEmpty.includes(props.placeholder ?? '')
  return <Input {...props} autoFocus={props.autoFocus ?? isNew} />
}
