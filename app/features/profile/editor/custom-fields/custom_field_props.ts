import type { KirkwayCustomField } from '../../data/custom_fields'
import type { CustomFieldsDraft } from './custom_fields_draft'

export interface CustomFieldProps {
  draft: CustomFieldsDraft
  field: KirkwayCustomField
  label: string
  /** The value of the field's first record. */
  text: string
  readonly: boolean
}
