/*
 * Lays out the name, gender and birthdate of a person. The name is shown read-only here, or left
 * out with `hideName`. Gender and birthdate share a row and write to the same draft, gender as a
 * relationship and the birthdate as an attribute.
 */
import { isLocked } from '../../data/church_settings'
import { useGenders } from '../../data/profile_options'
import { ProfileDateField } from './date_field'
import { EditName } from './edit_name'
import { RowWrapper } from './input_wrapper'
import { RelationshipField } from './options_field'
import { type SectionProps, useAttribute } from './section_props'

export function EditPersonalSection({ hideName = false, ...section }: SectionProps & { hideName?: boolean }) {
  return (
    <>
      {!hideName && <EditName draft={section.draft} disabled />}
      <RowWrapper>
        <EditGender {...section} />
        <EditBirthday {...section} />
      </RowWrapper>
    </>
  )
}

function EditGender({ draft }: SectionProps) {
  return <RelationshipField label="Gender" text="Gender" draft={draft} name="gender" records={useGenders()} />
}

/**
 * The lock is judged by the birthdate the form opened with, so choosing a day can't change that
 * answer midway.
 */
function EditBirthday({ draft, builtInFieldRules }: SectionProps) {
  return (
    <ProfileDateField
      label="Birthdate"
      position="right"
      value={useAttribute(draft, 'birthdate')}
      readonly={isLocked(builtInFieldRules?.birthdate, !!draft.original.attributes.birthdate)}
      onUpdate={(day) => draft.onUpdateAttribute('birthdate', day)}
    />
  )
}
