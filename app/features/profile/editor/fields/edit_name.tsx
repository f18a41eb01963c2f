/*
 * Shows a person's name in one row, as a single read-only field or as two inputs that write to the
 * draft on each change. The read-only text comes from the name the form opened with, while the
 * inputs follow the draft's current values.
 */
import { Input } from 'brindo'
import { type FieldFrame, InputWrapper, RowWrapper } from './input_wrapper'
import { type SectionProps, useAttribute } from './section_props'

export function EditName({ draft, disabled }: SectionProps & { disabled?: boolean }) {
  return (
    <RowWrapper>
      {disabled ? (
        <InputWrapper label="Name" text={draft.original.attributes['name']} readonly />
      ) : (
        <>
          <NamePart draft={draft} name="first_name" label="First Name" position="left" />
          <NamePart draft={draft} name="last_name" label="Last Name" position="right" />
        </>
      )}
    </RowWrapper>
  )
}

/**
 * An attribute that is missing or null becomes an empty string, so the input stays controlled from
 * its first render.
 */
function NamePart({ draft, name, ...frame }: SectionProps & FieldFrame & { name: 'first_name' | 'last_name' }) {
  return (
    <InputWrapper {...frame}>
      <Input
        accessibilityLabel={frame.label}
        autoCapitalize="words"
        autoFocus={name === 'first_name'}
        value={useAttribute(draft, name) ?? ''}
        onChangeText={(text) => draft.onUpdateAttribute(name, text)}
      />
    </InputWrapper>
  )
}
