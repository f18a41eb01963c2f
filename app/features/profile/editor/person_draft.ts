import { makeObservable, observableRef } from 'mobx'
import type { AnyAttributes, Resource } from '@/core-services/requests/json_api'
import type { PersonRecord } from '@/core-services/session/person_record'
import { TextsOfOthers } from './texts_of_others'

/** By relationship: where the person's record holds it. */
export const personKeys = {
  gender: 'gender',
  marital_status: 'maritalStatus',
  school: 'schoolOption',
  primary_campus: 'campus',
} as const

export type RelationshipName = keyof typeof personKeys

export interface PersonChanges {
  attributes: AnyAttributes
  relationships: Partial<Record<RelationshipName, { data: Resource | null }>>
}

const without = <Changes extends object>(changes: Changes, stored: Changes) =>
  Object.fromEntries(
    Object.entries(changes).filter(([name, value]) => stored[name as keyof Changes] !== value),
  ) as Changes

/** A person as a form shows them, and what of that the service doesn't know yet. */
export class PersonDraft {
  /** As the form opened. */
  readonly original: PersonRecord
  person: PersonRecord
  changes: PersonChanges = { attributes: {}, relationships: {} }
  readonly textsOfOthers = new TextsOfOthers()

  constructor(person: PersonRecord) {
    this.original = person
    this.person = person
    makeObservable(this, { person: observableRef })
  }

  onUpdateAttribute(name: string, value: unknown): void {
    const { attributes, relationships } = this.changes
    // The photo's address is only shown: the service gets the upload's id.
    if (name !== 'avatar_url') this.changes = { attributes: { ...attributes, [name]: value }, relationships }
    this.person = { ...this.person, attributes: { ...this.person.attributes, [name]: value } }
  }

  onUpdateRelationship(name: RelationshipName, record: Resource | null): void {
    const { attributes, relationships } = this.changes
    const data = record && { type: record.type, id: record.id, attributes: record.attributes }
    this.changes = { attributes, relationships: { ...relationships, [name]: { data } } }
    this.person = { ...this.person, [personKeys[name]]: record ?? undefined }
  }

  /** What has changed again since these were sent stays to be sent. */
  markStored(sent: PersonChanges): void {
    this.changes = {
      attributes: without(this.changes.attributes, sent.attributes),
      relationships: without(this.changes.relationships, sent.relationships),
    }
  }
}
