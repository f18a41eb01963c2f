/*
 * Shows a value in words and opens a sheet of options when pressed. `OptionsField` itself keeps
 * just whether the sheet is open, and passes the saved choice to its caller. `RelationshipField`
 * puts records on top of that: it turns them into options by id, finds the record again for the
 * saved id and hands it to the draft.
 */
import { useMemo, useState } from 'react'
import type { Resource } from '@/core-services/requests/json_api'
import { type Option, OptionsModal } from '../options_modal'
import { type PersonDraft, personKeys, type RelationshipName } from '../person_draft'
import { useDraft } from '../use_draft'
import { type FieldFrame, FieldText, InputWrapper } from './input_wrapper'

interface OptionsFieldProps<Value> extends FieldFrame {
  options: Option<Value>[]
  value: Value | null | undefined
  allowBlank?: boolean | undefined
  onUpdate: (value: Value | null) => void
}

/**
 * The words come from the caller's `text`, not from `options`, so a value that isn't among the
 * options can still be shown.
 */
export function OptionsField<Value>({ options, value, allowBlank, onUpdate, ...frame }: OptionsFieldProps<Value>) {
  const [isOpen, setIsOpen] = useState(false)
  return (
    <>
      <InputWrapper {...frame} accessibilityLabel={`${frame.label} select`} onPress={() => setIsOpen(true)}>
        <FieldText text={frame.text} />
      </InputWrapper>
      <OptionsModal
        show={isOpen}
        title={frame.label}
        data={options}
        value={value}
        allowBlank={allowBlank}
        onSave={onUpdate}
        onClose={() => setIsOpen(false)}
      />
    </>
  )
}

/** Campuses have a name, all other choices a value. */
const textOf = ({ attributes }: Resource): string => attributes['value'] ?? attributes['name'] ?? ''

export const optionOf = (record: Resource): Option<string> => ({ text: textOf(record), value: record.id })

interface RelationshipFieldProps extends FieldFrame {
  draft: PersonDraft
  name: RelationshipName
  records: Resource[]
  /**
   * Should keep its identity between renders, as the options are rebuilt whenever it changes.
   */
  toOption?: (record: Resource) => Option<string>
  /**
   * The empty entry hands back null, which matches no record's id, so the relationship is cleared.
   */
  allowBlank?: boolean
}

/** A choice among records of the church. `text` shows while none is chosen. */
export function RelationshipField({ draft, name, records, toOption = optionOf, ...field }: RelationshipFieldProps) {
  // The person's record may use another key than the relationship: `school` is read from
  // `schoolOption`.
  const chosen = useDraft(() => draft.person[personKeys[name]])
  const options = useMemo(() => records.map(toOption), [records, toOption])
  return (
    <OptionsField
      {...field}
      options={options}
      value={chosen?.id}
      text={chosen ? textOf(chosen) : field.text}
      onUpdate={(chosenId) => draft.onUpdateRelationship(name, records.find(({ id }) => id === chosenId) ?? null)}
    />
  )
}
