import { makeObservable, observableRef } from 'mobx'
import { fetchCustomFields } from '../../data/custom_field_api'
import { type KirkwayCustomField, kindOf, labelOf, textOf } from '../../data/custom_fields'
import { allToTheirEnd } from '../../data/saving'
import { refuseForOthers, TextsOfOthers } from '../texts_of_others'
import { FieldValues } from './field_values'

const isText = (field: KirkwayCustomField) => ['text', 'string'].includes(kindOf(field))

/** One person's custom fields while they are edited. */
export class CustomFieldsDraft {
  customFields: KirkwayCustomField[] = []
  readonly textsOfOthers = new TextsOfOthers()
  readonly personId: string

  private values = new Map<string, FieldValues>()
  private readonly uploads = new Set<Promise<boolean>>()

  constructor(personId: string) {
    this.personId = personId
    makeObservable(this, { customFields: observableRef })
  }

  get isEdited(): boolean {
    return this.uploads.size > 0 || this.customFields.some((field) => this.valuesOf(field).isEdited)
  }

  /** The list is read again at every return to the app, also from the camera: edits go before it. */
  take(loaded: KirkwayCustomField[]): void {
    if (this.isEdited) return
    this.values = new Map(loaded.map((field) => [field.id, new FieldValues(field)]))
    this.customFields = loaded
  }

  valuesOf(field: KirkwayCustomField): FieldValues {
    return this.values.get(field.id) ?? new FieldValues(field)
  }

  /** An upload resolves to whether its file has become the field's value. */
  waitFor(upload: Promise<boolean>): void {
    this.uploads.add(upload)
    upload.then(() => this.uploads.delete(upload))
  }

  async uploadsSucceed(): Promise<boolean> {
    return (await Promise.all([...this.uploads])).every(Boolean)
  }

  async save(): Promise<void> {
    await this.compareTexts()
    await allToTheirEnd([...this.values.values()].map((values) => values.updateListItems(this.personId)))
  }

  private async compareTexts(): Promise<void> {
    const edited = this.customFields.filter((field) => isText(field) && this.valuesOf(field).isEdited)
    if (edited.length === 0) return
    const now = await fetchCustomFields(this.personId)
    const inTheWay = edited.filter((field) => {
      const values = this.valuesOf(field)
      const { field_data } = now.find(({ id }) => id === field.id) ?? {}
      const texts = { before: values.storedText, typed: values.text, stored: textOf(field_data) }
      const isInTheWay = this.textsOfOthers.areInTheWay(field.id, texts)
      if (isInTheWay) values.takeStored(field_data)
      return isInTheWay
    })
    if (inTheWay.length > 0) refuseForOthers(inTheWay.map(labelOf).join(', '))
  }
}
