export type Attributes = Record<string, unknown>

export interface Reference {
  type: string
  id: string
}

export type Related = Reference | Reference[] | null

export interface StoredRecord extends Reference {
  /** The id of the church that the record belongs to; records without one are everybody's. */
  church?: string | undefined
  attributes: Attributes
  relationships: Record<string, Related>
}

export interface NewRecord {
  type: string
  id?: string | undefined
  church?: string | undefined
  attributes?: Attributes | undefined
  relationships?: Record<string, Related> | undefined
}

export type RecordChange = Pick<NewRecord, 'attributes' | 'relationships'>

const firstGeneratedId = 700001

/** All records of one network environment, in the order in which they were added. */
export class RecordStore {
  #types = new Map<string, Map<string, StoredRecord>>()
  #nextId = firstGeneratedId

  add({ type, id = String(this.#nextId++), church, attributes = {}, relationships = {} }: NewRecord): StoredRecord {
    const record: StoredRecord = {
      type,
      id,
      church,
      attributes: { ...attributes },
      relationships: { ...relationships },
    }
    const records = this.#types.get(type) ?? new Map<string, StoredRecord>()
    records.set(id, record)
    this.#types.set(type, records)
    return record
  }

  find(type: string, id: string): StoredRecord | undefined {
    return this.#types.get(type)?.get(id)
  }

  get(type: string, id: string): StoredRecord {
    const record = this.find(type, id)
    if (!record) throw new Error(`There is no ${type} ${id}.`)
    return record
  }

  all(type: string, church?: string): StoredRecord[] {
    const records = [...(this.#types.get(type)?.values() ?? [])]
    return church === undefined ? records : records.filter((record) => !record.church || record.church === church)
  }

  /** The records of a type whose relationship names this record. */
  owned(type: string, relationship: string, owner: Reference): StoredRecord[] {
    return this.all(type).filter((record) => refersTo(record.relationships[relationship], owner.id))
  }

  /** The records that a stored relationship of this record names. */
  related({ relationships }: StoredRecord, relationship: string): StoredRecord[] {
    return [relationships[relationship] ?? []].flat().flatMap(({ type, id }) => this.find(type, id) ?? [])
  }

  change({ type, id }: Reference, { attributes, relationships }: RecordChange): StoredRecord {
    const record = this.get(type, id)
    Object.assign(record.attributes, attributes)
    Object.assign(record.relationships, relationships)
    return record
  }

  remove({ type, id }: Reference): void {
    this.#types.get(type)?.delete(id)
  }

  clear(): void {
    this.#types.clear()
    this.#nextId = firstGeneratedId
  }
}

export function refersTo(related: Related | undefined, id: string): boolean {
  return Array.isArray(related) ? related.some((one) => one.id === id) : related?.id === id
}

export const refer = ({ type, id }: Reference): Reference => ({ type, id })

/** The id of the record that a relationship names, or of the first of them. */
export const idOf = ({ relationships }: StoredRecord, name: string): string | undefined =>
  [relationships[name] ?? []].flat()[0]?.id

/** An attribute that holds a time, in milliseconds. */
export const timeOf = ({ attributes }: StoredRecord, name: string): number => Date.parse(String(attributes[name]))
