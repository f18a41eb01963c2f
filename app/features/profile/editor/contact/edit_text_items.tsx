import { type InputProps, space } from 'brindo'
import { memo } from 'react'
import { EditingTextInput } from '@/ui-foundation/inputs/editing_text_input'
import { contactKinds } from './contact_kinds'
import { ContactRow, type ItemProps } from './contact_row'

function TextItem({ input, ...row }: ItemProps & { input: InputProps }) {
  const { list, item, disabled } = row
  return (
    <ContactRow {...row}>
      <EditingTextInput
        {...input}
        accessibilityLabel={input.placeholder}
        disabled={disabled}
        value={list.textOf(item)}
        onChangeText={(text) => list.change(item.id, { [contactKinds[list.kind].displayField]: text })}
        style={{ padding: space(1.5) }}
      />
    </ContactRow>
  )
}

type TextItemProps = ItemProps & Pick<InputProps, 'autoFocus'>

export const EditEmailItem = memo(({ autoFocus, ...row }: TextItemProps) => (
  <TextItem {...row} input={{ placeholder: 'Email', keyboardType: 'email-address', autoFocus }} />
))

export const EditPhoneItem = memo(({ autoFocus, ...row }: TextItemProps) => (
  <TextItem {...row} input={{ placeholder: 'Phone number', keyboardType: 'phone-pad', autoFocus }} />
))
