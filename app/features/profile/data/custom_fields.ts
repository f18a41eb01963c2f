import type { Resource } from '@/core-services/requests/json_api'

export type FieldData = Resource<{
  value?: string | number | boolean | null
  field_option_id?: string
  file?: { url?: string | null } | null
  file_name?: string | null
  file_size?: number | null
}>

export type FieldOption = Resource<{ label: string }>

export interface KirkwayCustomField extends Resource<{ editing_rules?: string | null }> {
  field_definition?: Resource<{
    name?: string
    data_type?: string
    config?: { min?: number | string | null; max?: number | string | null } | null
  }>
  field_data?: FieldData[] | undefined
  field_options?: FieldOption[] | undefined
}

export const labelOf = (field: KirkwayCustomField) => field.field_definition?.attributes.name ?? ''
export const kindOf = (field: KirkwayCustomField) => field.field_definition?.attributes.data_type ?? 'unknown'

export const isBlank = (value: unknown) => value === '' || value === null || value === undefined

/** Of a kind with a single value. */
export const textOf = ([record]: FieldData[] = []): string => String(record?.attributes.value ?? '')

interface FieldGroup {
  title: string
  fields: KirkwayCustomField[]
}

export function groupCustomFieldsByHeaders(customFields: KirkwayCustomField[] = []): FieldGroup[] {
  const groups: FieldGroup[] = [{ title: 'Additional information', fields: [] }]
  for (const field of customFields) {
    if (kindOf(field) === 'header') groups.push({ title: labelOf(field), fields: [] })
    else groups.at(-1)?.fields.push(field)
  }
  return groups.filter(({ fields }) => fields.length > 0)
}

const noValue = '—'

export const booleanTexts: Record<string, string> = { true: 'Yes', false: 'No' }

export function getValueText(records: FieldData[] | undefined, kind: string): string {
  const [first] = records ?? []
  if (!records || !first) return noValue
  if (kind === 'file') return first.attributes.file_name || noValue
  if (records.length > 1) {
    const values = records.map(({ attributes }) => attributes.value)
    return values.filter((value) => !isBlank(value)).join(', ') || noValue
  }
  const { value } = first.attributes
  if (!value) return noValue
  return kind === 'boolean' ? (booleanTexts[String(value)] ?? '') : String(value)
}
