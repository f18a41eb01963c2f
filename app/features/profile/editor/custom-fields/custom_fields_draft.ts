import { makeObservable, observableRef } from 'mobx'
import {
  deleteCustomFieldRecord,
  fetchCustomFields,
  newCustomFieldRecord,
  updateCustomFieldRecord,
} from '../../data/custom_field_api'
import {
  bucketCustomFieldRecordsForSaving,
  type FieldData,
  type FieldValue,
  type KirkwayCustomField,
  kindOf,
  labelOf,
} from '../../data/custom_fields'
import { allToTheirEnd, LostAnswers } from '../../data/saving'
import { refuseForOthers, TextsOfOthers } from '../texts_of_others'

const recordsIn = (fields: KirkwayCustomField[], fieldId: string) =>
  fields.find(({ id }) => id === fieldId)?.field_data ?? []

const isText = (field: KirkwayCustomField) => ['text', 'string'].includes(kindOf(field))

/** Puts a record in the place of the one with that id, or after the others; without a record, takes that one out. */
function withRecord(fields: KirkwayCustomField[], fieldId: string, id: string, record?: FieldData) {
  const held = recordsIn(fields, fieldId)
  const replacement = record ? [record] : []
  const field_data = held.some((one) => one.id === id)
    ? held.flatMap((one) => (one.id === id ? replacement : one))
    : [...held, ...replacement]
  return fields.map((field) => (field.id === fieldId ? { ...field, field_data } : field))
}

/** One person's custom fields while they are edited. */
export class CustomFieldsDraft {
  customFields: KirkwayCustomField[] = []
  /** What the service has. */
  originalCustomFields: KirkwayCustomField[] = []

  readonly textsOfOthers = new TextsOfOthers()

  private readonly personId: string
  private filledBefore = new Set<string>()
  private readonly lostAnswers = new LostAnswers()
  private readonly uploads = new Set<Promise<boolean>>()
  private isEdited = false
  private newRecords = 0

  constructor(personId: string) {
    this.personId = personId
    makeObservable(this, { customFields: observableRef })
  }

  /** The list is read again at every return to the app, also from the camera: edits go before it. */
  take(loaded: KirkwayCustomField[]): void {
    if (this.isEdited) return
    this.originalCustomFields = loaded
    this.customFields = loaded
    this.filledBefore = new Set(loaded.flatMap(({ id, field_data }) => (field_data?.length ? [id] : [])))
  }

  /** Before the form was opened. What it has stored since can still be corrected. */
  hadValue(fieldId: string): boolean {
    return this.filledBefore.has(fieldId)
  }

  /** For the kinds with one value. */
  setValue(fieldId: string, attributes: FieldData['attributes']): void {
    this.addOrUpdate(fieldId, recordsIn(this.customFields, fieldId)[0], attributes)
  }

  removeValue(fieldId: string): void {
    this.delete(fieldId, recordsIn(this.customFields, fieldId)[0])
  }

  /** A ticked option is a record of its own, which holds its label. */
  setTicked(fieldId: string, option: { id: string; label: string }, checked: boolean): void {
    const find = (fields: KirkwayCustomField[]) =>
      recordsIn(fields, fieldId).find(({ attributes }) => attributes.value === option.label)
    const stored = find(this.originalCustomFields)
    if (!checked) this.delete(fieldId, find(this.customFields))
    else if (stored) this.addOrUpdate(fieldId, stored, {})
    else this.addOrUpdate(fieldId, find(this.customFields), { value: option.label, field_option_id: option.id })
  }

  /** An upload resolves to whether its file has become the field's value. */
  waitFor(upload: Promise<boolean>): void {
    this.isEdited = true
    this.uploads.add(upload)
    upload.then(() => this.uploads.delete(upload))
  }

  async uploadsSucceed(): Promise<boolean> {
    return (await Promise.all([...this.uploads])).every(Boolean)
  }

  /** What the service accepts counts as stored, whatever becomes of the rest. */
  async save(): Promise<void> {
    await this.lostAnswers.lookUp()
    await this.compareTexts()
    const buckets = bucketCustomFieldRecordsForSaving(this.customFields, this.originalCustomFields)
    await allToTheirEnd([
      ...buckets.createRecords.map(async (value) => {
        const request = updateCustomFieldRecord(value.record)
        this.markStored(value, await this.lostAnswers.create(request, () => this.findCreated(value)))
      }),
      ...buckets.updateRecords.map(async (value) =>
        this.markStored(value, await updateCustomFieldRecord(value.record)),
      ),
      ...buckets.deleteRecords.map(async ({ fieldId, record }) => {
        await deleteCustomFieldRecord(record)
        this.originalCustomFields = withRecord(this.originalCustomFields, fieldId, record.id)
        this.delete(fieldId, record)
      }),
    ])
  }

  private async compareTexts(): Promise<void> {
    const textIn = (fields: KirkwayCustomField[], id: string) =>
      String(recordsIn(fields, id)[0]?.attributes.value ?? '')
    const texts = this.customFields.flatMap((field) => {
      const before = textIn(this.originalCustomFields, field.id)
      const typed = textIn(this.customFields, field.id)
      return isText(field) && before !== typed ? [{ field, before, typed }] : []
    })
    if (texts.length === 0) return
    const now = await fetchCustomFields(this.personId)
    const inTheWay = texts.filter(({ field, before, typed }) =>
      this.textsOfOthers.areInTheWay(field.id, { before, typed, stored: textIn(now, field.id) }),
    )
    if (inTheWay.length === 0) return
    const ids = inTheWay.map(({ field }) => field.id)
    this.originalCustomFields = this.originalCustomFields.map(
      (field) => (ids.includes(field.id) && now.find(({ id }) => id === field.id)) || field,
    )
    refuseForOthers(inTheWay.map(({ field }) => labelOf(field)).join(', '))
  }

  private addOrUpdate(fieldId: string, held: FieldData | undefined, changed: FieldData['attributes']): void {
    const record = held ?? newCustomFieldRecord(this.personId, fieldId, ++this.newRecords)
    const attributes = { ...record.attributes, ...changed }
    this.isEdited = true
    this.customFields = withRecord(this.customFields, fieldId, record.id, { ...record, attributes })
  }

  private delete(fieldId: string, record: FieldData | undefined): void {
    if (!record) return
    this.isEdited = true
    this.customFields = withRecord(this.customFields, fieldId, record.id)
  }

  private markStored({ fieldId, record }: FieldValue, stored: FieldData): void {
    this.originalCustomFields = withRecord(this.originalCustomFields, fieldId, record.id, stored)
    const edited = recordsIn(this.customFields, fieldId).find(({ id }) => id === record.id)
    if (!edited) return
    this.customFields = withRecord(this.customFields, fieldId, record.id, { ...stored, attributes: edited.attributes })
  }

  private async findCreated(sent: FieldValue): Promise<void> {
    const field = (await fetchCustomFields(this.personId)).find(({ id }) => id === sent.fieldId)
    const known = recordsIn(this.originalCustomFields, sent.fieldId).map(({ id }) => id)
    const created = field?.field_data?.find(
      ({ id, attributes }) =>
        !known.includes(id) && (kindOf(field) !== 'checkboxes' || attributes.value === sent.record.attributes.value),
    )
    if (created) this.markStored(sent, { ...sent.record, id: created.id, links: created.links ?? {} })
  }
}
