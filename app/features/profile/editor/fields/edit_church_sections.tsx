import { useState } from 'react'
import { isLocked } from '../../data/church_settings'
import { useCampusOptions, useMembershipOptions } from '../../data/profile_options'
import { RowWrapper } from './input_wrapper'
import { OptionsField, optionOf, RelationshipField } from './options_field'
import type { SectionProps } from './section_props'

export function EditCampusSection({ draft, builtInFieldRules }: SectionProps) {
  return (
    <RowWrapper>
      <RelationshipField
        label="Campus"
        draft={draft}
        name="primary_campus"
        records={useCampusOptions()}
        allowBlank
        readonly={isLocked(builtInFieldRules?.campus, !!draft.original.campus?.id)}
      />
    </RowWrapper>
  )
}

/** The person's record has the label, and the service takes the id. */
export function EditMembershipSection({ draft, builtInFieldRules }: SectionProps) {
  const options = useMembershipOptions().map(optionOf)
  const stored: string | null | undefined = draft.original.attributes['membership']
  const [label, setLabel] = useState(stored)
  const chosen = options.find(({ text }) => text === label)
  const update = (id: string | null) => {
    setLabel(options.find(({ value }) => value === id)?.text)
    draft.onUpdateAttribute('membership_status_id', id)
  }
  return (
    <RowWrapper>
      <OptionsField
        label="Membership type"
        options={options}
        value={chosen?.value}
        text={chosen?.text}
        allowBlank
        readonly={isLocked(builtInFieldRules?.membership_type, !!stored)}
        onUpdate={update}
      />
    </RowWrapper>
  )
}
