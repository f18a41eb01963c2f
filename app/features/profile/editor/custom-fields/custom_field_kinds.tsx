import { Input, type InputProps, Text, useTheme } from 'brindo'
import type { ComponentType, ReactNode } from 'react'
import { booleanTexts, kindOf } from '../../data/custom_fields'
import { readDateText } from '../../data/stored_dates'
import { ProfileDateField } from '../fields/date_field'
import { InputWrapper } from '../fields/input_wrapper'
import { OptionsField } from '../fields/options_field'
import { TextOfOthers } from '../text_of_others'
import { CheckboxesField } from './checkboxes_field'
import type { CustomFieldProps } from './custom_field_props'
import { FileField } from './file_field'
import { numberComplaint } from './number_complaint'

type TextFieldProps = CustomFieldProps & { input?: InputProps; children?: ReactNode }

function TextField({ draft, field, values, input, children, ...frame }: TextFieldProps) {
  return (
    <InputWrapper {...frame}>
      <Input
        {...input}
        accessibilityLabel={frame.label}
        value={frame.text}
        onChangeText={(value) => values.set({ value })}
      />
      {children}
      <TextOfOthers texts={draft.textsOfOthers} field={field.id} />
    </InputWrapper>
  )
}

const ParagraphField = (props: CustomFieldProps) => (
  <TextField {...props} input={{ multiline: true, style: { minHeight: 64, textAlignVertical: 'top' } }} />
)

function NumberField(props: CustomFieldProps) {
  const complaint = numberComplaint(props.text, props.field.field_definition?.attributes.config ?? {})
  return (
    <TextField {...props} input={{ keyboardType: 'numeric' }}>
      {complaint && <Complaint>{complaint}</Complaint>}
    </TextField>
  )
}

const DateField = ({ draft, field, values, ...frame }: CustomFieldProps) => (
  <ProfileDateField {...frame} value={readDateText(frame.text)} clearable onUpdate={(value) => values.set({ value })} />
)

const yesAndNo = Object.entries(booleanTexts).map(([value, text]) => ({ value, text }))

const BooleanField = ({ draft, field, values, text, ...frame }: CustomFieldProps) => (
  <OptionsField
    {...frame}
    options={yesAndNo}
    value={text}
    text={yesAndNo.find(({ value }) => value === text)?.text}
    onUpdate={(value) => values.set({ value })}
  />
)

function SelectField({ draft, field, values, text, ...frame }: CustomFieldProps) {
  const options = (field.field_options ?? []).map(({ id, attributes }) => ({ value: id, text: attributes.label }))
  const chosen = options.find((option) => option.text === text)
  const update = (id: string | null) => {
    const option = options.find(({ value }) => value === id)
    if (option) values.set({ value: option.text, field_option_id: option.value })
  }
  return <OptionsField {...frame} options={options} value={chosen?.value} text={chosen?.text} onUpdate={update} />
}

export const UnsupportedField = ({ field, label }: CustomFieldProps) => (
  <InputWrapper label={label}>
    <Complaint>{`Unsupported field type: ${kindOf(field)}`}</Complaint>
  </InputWrapper>
)

function Complaint({ children }: { children: string }) {
  const { textError } = useTheme()
  return (
    <Text footnote style={{ color: textError }}>
      {children}
    </Text>
  )
}

/** "text" is the one with a single line. */
export const customFieldKinds = new Map<string, ComponentType<CustomFieldProps>>([
  ['text', TextField],
  ['string', ParagraphField],
  ['number', NumberField],
  ['date', DateField],
  ['boolean', BooleanField],
  ['select', SelectField],
  ['checkboxes', CheckboxesField],
  ['file', FileField],
])
