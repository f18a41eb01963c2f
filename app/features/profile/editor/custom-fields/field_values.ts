import type { AnyAttributes } from '@/core-services/requests/json_api'
import {
  createCustomFieldRecord,
  deleteCustomFieldRecord,
  fetchCustomFields,
  updateCustomFieldRecord,
} from '../../data/custom_field_api'
import { type FieldData, isBlank, type KirkwayCustomField, kindOf, textOf } from '../../data/custom_fields'
import { EditedItems, type ItemRequests } from '../edited_items'

type Value = FieldData['attributes']

/** What one person has in one custom field while it is edited. Only checkboxes have several records. */
export class FieldValues extends EditedItems<FieldData> {
  /** Before the form was opened. */
  readonly wasFilled: boolean

  private readonly field: KirkwayCustomField
  private newRecords = 0

  constructor(field: KirkwayCustomField) {
    super(field.field_data)
    this.field = field
    this.wasFilled = this.items.length > 0
  }

  get text(): string {
    return textOf(this.items)
  }

  get storedText(): string {
    return textOf([...this.stored.values()])
  }

  /** For the kinds with one value. */
  set(value: Value): void {
    const [record] = this.items
    if (record) this.change(record.id, value)
    else this.add(value)
  }

  /** A ticked option is a record of its own, which holds its label. */
  setTicked({ id, label }: { id: string; label: string }, checked: boolean): void {
    const find = (records: FieldData[]) => records.find(({ attributes }) => attributes.value === label)
    const [held, stored] = [find(this.items), find([...this.stored.values()])]
    if (held && !checked) this.remove(held.id)
    if (held || !checked) return
    if (stored) this.items = [...this.items, stored]
    else this.add({ value: label, field_option_id: id })
  }

  /** For what another phone has stored meanwhile. What was typed here still stands. */
  takeStored(records: FieldData[] = []): void {
    this.stored.clear()
    for (const record of records) this.stored.set(record.id, record)
  }

  private add(attributes: Value): void {
    this.newRecords += 1
    this.items = [...this.items, { type: 'FieldData', id: `new_record_${this.newRecords}`, attributes }]
  }

  protected requests(personId: string): ItemRequests<FieldData> {
    const { id: fieldId } = this.field
    return {
      create: ({ attributes }) => createCustomFieldRecord(personId, fieldId, attributes),
      update: updateCustomFieldRecord,
      remove: deleteCustomFieldRecord,
      readAll: async () => (await fetchCustomFields(personId)).find(({ id }) => id === fieldId)?.field_data ?? [],
    }
  }

  /**
   * A new empty record would count as a value, and lock a field that may be filled in only once. What is stored without a
   * value stays: it may be a file.
   */
  protected isWanted({ id, attributes: { value } }: FieldData): boolean {
    return !isBlank(value) || this.stored.get(id)?.attributes.value === value
  }

  protected changesOf({ attributes }: FieldData, stored: FieldData): AnyAttributes {
    const { value, field_option_id } = attributes
    const isSame = value === stored.attributes.value && field_option_id === stored.attributes.field_option_id
    return isSame ? {} : { value, field_option_id }
  }

  protected isSame(found: FieldData, sent: FieldData): boolean {
    return kindOf(this.field) !== 'checkboxes' || found.attributes.value === sent.attributes.value
  }

  /** Another phone may have filled the field. Of a file nobody can tell by which upload it was made. */
  protected override contentOf(found: FieldData, sent: FieldData): Value {
    return kindOf(this.field) === 'file' ? sent.attributes : found.attributes
  }

  protected comesBack(): boolean {
    return true
  }
}
