import { memo, useLayoutEffect } from 'react'
import { isLocked } from '../../data/church_settings'
import { useCustomFields } from '../../data/custom_field_api'
import { groupCustomFieldsByHeaders, type KirkwayCustomField, kindOf, labelOf, textOf } from '../../data/custom_fields'
import { RowWrapper } from '../fields/input_wrapper'
import { SectionWrapper } from '../section_wrapper'
import { useDraft } from '../use_draft'
import { customFieldKinds, UnsupportedField } from './custom_field_kinds'
import type { CustomFieldsDraft } from './custom_fields_draft'

interface EditCustomFieldsProps {
  draft: CustomFieldsDraft
  group: number
}

export function EditCustomFields({ draft, group }: EditCustomFieldsProps) {
  const loaded = useCustomFields(draft.personId)
  useLayoutEffect(() => draft.take(loaded), [draft, loaded])
  const shown = groupCustomFieldsByHeaders(useDraft(() => draft.customFields))[group]
  if (!shown) return null
  return (
    <SectionWrapper title={shown.title}>
      {shown.fields.map((field) => (
        <CustomField key={field.id} draft={draft} field={field} />
      ))}
    </SectionWrapper>
  )
}

const CustomField = memo(({ draft, field }: { draft: CustomFieldsDraft; field: KirkwayCustomField }) => {
  const Field = customFieldKinds.get(kindOf(field)) ?? UnsupportedField
  const values = draft.valuesOf(field)
  return (
    <RowWrapper>
      <Field
        draft={draft}
        field={field}
        values={values}
        label={labelOf(field)}
        text={textOf(useDraft(() => values.items))}
        readonly={isLocked(field.attributes.editing_rules ?? 'view', values.wasFilled)}
      />
    </RowWrapper>
  )
})
