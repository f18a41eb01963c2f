import { useMaritalStatuses } from '../../data/profile_options'
import { useDraft } from '../use_draft'
import { ProfileDateField } from './date_field'
import { RowWrapper } from './input_wrapper'
import { RelationshipField } from './options_field'
import { type SectionProps, useAttribute } from './section_props'

export function EditMaritalSection({ draft }: SectionProps) {
  if (draft.original.attributes.child) return null
  return (
    <RowWrapper>
      <EditMaritalStatus draft={draft} />
      <EditAnniversary draft={draft} />
    </RowWrapper>
  )
}

function EditMaritalStatus({ draft }: SectionProps) {
  return <RelationshipField label="Marital Status" draft={draft} name="marital_status" records={useMaritalStatuses()} />
}

function EditAnniversary({ draft }: SectionProps) {
  const isMarried = useDraft(() => draft.person.maritalStatus?.attributes['value'] === 'Married')
  const anniversary = useAttribute(draft, 'anniversary')
  if (!isMarried) return null
  return (
    <ProfileDateField
      label="Anniversary"
      position="right"
      value={anniversary}
      clearable
      onUpdate={(day) => draft.onUpdateAttribute('anniversary', day)}
    />
  )
}
