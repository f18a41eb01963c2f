import type { KirkwayCustomField } from '../../data/custom_fields'
import type { CustomFieldsDraft } from './custom_fields_draft'
import type { FieldValues } from './field_values'

export interface CustomFieldProps {
  draft: CustomFieldsDraft
  field: KirkwayCustomField
  values: FieldValues
  label: string
  /** The value of the first record. */
  text: string
  readonly: boolean
}
